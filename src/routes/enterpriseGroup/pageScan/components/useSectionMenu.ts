import { toValue, watchEffect, type MaybeRefOrGetter } from 'vue'
import { useFacetMenu } from '@/components/records/useFacetMenu'
import type { ScanSection } from '@/filter/scan'

/** A menu with the options of a section. When the user chooses "不限", that becomes the title, and `anyCode` is sent. */
export function useSectionMenu(section: MaybeRefOrGetter<Pick<ScanSection, 'title' | 'options'>>, anyCode?: number) {
  const menu = useFacetMenu(toValue(section).title, undefined, { anyCode, anyIsTitle: true })
  watchEffect(() =>
    menu.follow(toValue(section).options.map(({ label, code }) => ({ statisticName: label, statisticValue: code! }))),
  )
  return menu
}
