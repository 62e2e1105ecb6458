// The types of components that templates can use without an import, besides those in `src/components`: Vant and icons.
import type * as vant from 'vant'
import type { FunctionalComponent, SVGAttributes } from 'vue'

type Widgets = { [Name in keyof typeof vant as `Van${Name}`]: (typeof vant)[Name] }

declare module 'vue' {
  export interface GlobalComponents extends Widgets {
    [icon: `ITabler${string}`]: FunctionalComponent<SVGAttributes>
  }
}
