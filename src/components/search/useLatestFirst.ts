import { computed, shallowRef } from 'vue'
import { onHide, onShow } from '@/kit/pages'

/**
 * A history in which an entry moves to the top after the user has tapped it. The entry moves while the user is on the
 * page that the tap has opened. So nothing moves when the user comes back and the server's new answer arrives.
 */
export function useLatestFirst<Entry>(answered: () => Entry[], keyOf: (entry: Entry) => unknown) {
  const opened = shallowRef<Entry[]>([])
  /**
   * The server's answer at the time when the user came back to the page. As long as no newer answer has arrived, the
   * app itself moves the tapped entries to the top.
   */
  const old = shallowRef<Entry[]>()
  const list = computed(() => {
    const known = answered()
    if (!opened.value.length || (old.value && old.value !== known)) return known
    const keys = opened.value.map(keyOf)
    const first = opened.value.map((entry, index) => known.find(other => keyOf(other) === keys[index]) ?? entry)
    return [...first, ...known.filter(entry => !keys.includes(keyOf(entry)))]
  })

  let tapped: Entry | undefined
  const note = (entry: Entry) => void (tapped = entry)
  onHide(() => {
    const untold = old.value === answered() ? opened.value : []
    if (tapped) opened.value = [tapped, ...untold.filter(entry => keyOf(entry) !== keyOf(tapped!))]
    else opened.value = untold
    tapped = old.value = undefined
  })
  onShow(() => {
    old.value = answered()
  })
  return { list, note }
}
