import { inject, type InjectionKey, type Ref } from 'vue'

export const titNumKey: InjectionKey<Readonly<Ref<number | undefined>>> = Symbol('titNum')

/** The count of the current aspect, for the tabs of a `ScanPage`. Undefined while it is loading. */
export const useTitNum = () => inject(titNumKey)!
