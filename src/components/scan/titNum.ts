import { inject, type InjectionKey, type Ref } from 'vue'

export const titNumKey: InjectionKey<Readonly<Ref<number | undefined>>> = Symbol('titNum')

/** In a tab of a `ScanPage`: the count of its aspect, undefined while the server hasn't told it. */
export const useTitNum = () => inject(titNumKey)!
