import { computed, shallowRef } from 'vue'
import { onHide, onShow } from '@/kit/pages'

/**
 * A history as its next answer will tell it: what the page's own taps have opened or searched comes first as soon as that
 * covers the page, and so moves nothing on the return.
 */
export function useLatestFirst<Entry>(answered: () => Entry[], keyOf: (entry: Entry) => unknown) {
  const opened = shallowRef<Entry[]>([])
  /** The answer that stood there on the return. Whatever comes to a covered page was asked for too early. */
  const old = shallowRef<Entry[]>()
  const list = computed(() => {
    const known = answered()
    if (!opened.value.length || (old.value && old.value !== known)) return known
    const keys = opened.value.map(keyOf)
    const first = opened.value.map((entry, place) => known.find(other => keyOf(other) === keys[place]) ?? entry)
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
