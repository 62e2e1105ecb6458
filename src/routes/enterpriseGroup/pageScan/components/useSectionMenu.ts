import { toValue, watchEffect, type MaybeRefOrGetter } from 'vue'
import { useFacetMenu } from '@/components/records/useFacetMenu'
import type { ScanSection } from '@/filter/scan'

/** The first level of a scan's section as a menu. Once "不限" is chosen, it is the title and `anyCode` is sent. */
export function useSectionMenu(section: MaybeRefOrGetter<Pick<ScanSection, 'title' | 'options'>>, anyCode?: number) {
  const menu = useFacetMenu(toValue(section).title, undefined, { anyCode, anyIsTitle: true })
  watchEffect(() =>
    menu.follow(toValue(section).options.map(({ label, code }) => ({ statisticName: label, statisticValue: code! }))),
  )
  return menu
}
