import { inject, type InjectionKey, type Ref } from 'vue'

export const titNumKey: InjectionKey<Readonly<Ref<number | null>>> = Symbol('titNum')

/** In a tab of a `ScanPage`: the count of its aspect, 0 while that is being asked for, null when it failed. */
export const useTitNum = () => inject(titNumKey)!
