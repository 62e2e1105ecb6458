import { watchDebounced } from '@vueuse/core'
import { nextTick, ref, toValue, watch, type MaybeRefOrGetter, type Ref } from 'vue'
import { onPageScroll, usePage } from '@/kit/pages'
import { centre, glide } from '@/kit/scroll'

/** A section is the current one from this distance to the top of the screen on, or from just below the tabs. */
const LINE = 120
/** Scrolling doesn't move the mark for so long after a tapped tab has been reached. */
const REST = 1000

/**
 * Tells which section the reader is in, and scrolls to one, as far as the page goes. `strip` is the row of tabs that
 * lies over the page. At the page's end the last section is the current one.
 * The tab of a section that isn't there leads to the top. A tap during the rest does nothing, unless it is `quick`.
 */
export function useSectionTabs(
  sections: MaybeRefOrGetter<readonly (HTMLElement | undefined)[] | null>,
  strip: Readonly<Ref<HTMLElement | null>>,
  { quick = false, tapsOnly = false } = {},
) {
  const page = usePage()
  const mark = ref<number | null>(null)
  const currentSection = ref<number | null>(null)
  let jump: AbortController | undefined

  const bottom = () => strip.value?.getBoundingClientRect().bottom ?? 0

  /** The last sections may be too short to come up to the tabs. */
  function isAtEnd({ scrollTop, clientHeight, scrollHeight }: HTMLElement) {
    return scrollTop + clientHeight > scrollHeight - 2
  }

  function scrollTabChange() {
    if (jump) return
    const line = Math.max(LINE, bottom() + 10)
    const all = toValue(sections) ?? []
    const place = all.findLastIndex(section => section && section.getBoundingClientRect().top < line)
    if (place < 0) mark.value = null
    else mark.value = isAtEnd(page.scroller!) ? all.findLastIndex(Boolean) : place
  }

  /** A row that isn't at the top yet comes to rest where it sticks. */
  function restingBottom() {
    if (!strip.value) return 0
    const stuck = strip.value.closest('header') ? Infinity : parseFloat(getComputedStyle(strip.value).top)
    return Math.min(bottom(), stuck + strip.value.offsetHeight)
  }

  async function scrollToSection(place: number) {
    const { scroller } = page
    if ((jump && !quick) || !scroller) return
    jump?.abort()
    const own = (jump = new AbortController())
    mark.value = currentSection.value = place
    const top = toValue(sections)?.[place]?.getBoundingClientRect().top
    await glide(scroller, top === undefined ? -scroller.scrollTop : top - restingBottom(), own.signal)
    setTimeout(
      () => {
        if (jump === own) jump = undefined
      },
      quick ? REST / 2 : REST,
    )
  }

  async function keepInSight(place: number | null) {
    await nextTick() // a row that was hidden has only then its width
    const row = strip.value
    const tab = row?.children[place ?? 0] as HTMLElement | undefined
    if (row && tab) centre(row, tab, 'smooth')
  }

  if (!tapsOnly) onPageScroll(scrollTabChange)
  watchDebounced(
    mark,
    place => {
      currentSection.value = place
    },
    { debounce: 200 },
  )
  watch(currentSection, keepInSight, { flush: 'post' })

  return { currentSection, scrollToSection }
}
