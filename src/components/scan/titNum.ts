import { inject, type InjectionKey, type Ref } from 'vue'

export const titNumKey: InjectionKey<Readonly<Ref<number>>> = Symbol('titNum')

/** In a tab of a `ScanPage`: the count of its aspect, 0 while that isn't known. */
export const useTitNum = () => inject(titNumKey)!
