import { computed, shallowRef } from 'vue'
import { onHide } from '@/kit/pages'

/**
 * A history as its next answer will tell it: what the page's own taps have opened or searched comes first as soon as that
 * covers the page, and so moves nothing on the return.
 */
export function useLatestFirst<Entry>(answered: () => Entry[], keyOf: (entry: Entry) => unknown) {
  const own = shallowRef<{ since: Entry[]; entries: Entry[] }>()
  const list = computed(() => (own.value?.since === answered() ? own.value.entries : answered()))

  let tapped: Entry | undefined
  const note = (entry: Entry) => void (tapped = entry)
  onHide(() => {
    if (!tapped) return
    const key = keyOf(tapped)
    const known = list.value.find(entry => keyOf(entry) === key)
    const others = list.value.filter(entry => entry !== known)
    own.value = { since: answered(), entries: [known ?? tapped, ...others] }
    tapped = undefined
  })
  return { list, note }
}
