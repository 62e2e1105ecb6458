import { toValue, watchEffect, type MaybeRefOrGetter } from 'vue'
import { useFacetMenu } from '@/components/records/useFacetMenu'
import type { ScanSection } from '@/filter/scan'

/**
 * A menu for one filter of the risk scan, such as the level of risk. After a tap on "不限", the menu's title is "不限", and
 * `anyCode` is sent.
 */
export function useSectionMenu(section: MaybeRefOrGetter<Pick<ScanSection, 'title' | 'options'>>, anyCode?: number) {
  const menu = useFacetMenu(toValue(section).title, undefined, { anyCode, anyIsTitle: true })
  watchEffect(() =>
    menu.follow(toValue(section).options.map(({ label, code }) => ({ statisticName: label, statisticValue: code! }))),
  )
  return menu
}
