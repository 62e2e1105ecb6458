import { inject, type InjectionKey, type Ref } from 'vue'

export const titNumKey: InjectionKey<Readonly<Ref<number | undefined>>> = Symbol('titNum')

/**
 * The number of risks in the open tab of a `ScanPage`, for the tab's content. Undefined while the number is loading.
 */
export const useTitNum = () => inject(titNumKey)!
