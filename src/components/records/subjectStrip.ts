import type { InjectionKey } from 'vue'

/** By this a `DimensionPage` tells its tabs to leave out the strip with the enterprise. */
export const noStripKey: InjectionKey<boolean> = Symbol('no strip')
