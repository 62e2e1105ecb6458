import type { InjectionKey } from 'vue'

/** With this key a `DimensionPage` tells its tabs to leave out the strip with the enterprise's logo and name. */
export const noStripKey: InjectionKey<boolean> = Symbol('no strip')
