import { watchDebounced } from '@vueuse/core'
import { nextTick, ref, toValue, watch, type MaybeRefOrGetter, type Ref } from 'vue'
import { onPageScroll, usePage } from '@/kit/pages'
import { centre, glide } from '@/kit/scroll'

/**
 * When the top of a section is less than `LINE` px below the top of the screen, or less than 10 px below the row of
 * tabs, the section becomes the current one.
 */
const LINE = 120
/**
 * How long the tabs ignore scrolling after a tap on a tab, in ms. The time begins when the page has arrived at the
 * tab's section.
 */
const REST = 1000

/**
 * Tabs for the sections of a page. `currentSection` is the index of the section in view, and `scrollToSection` handles
 * a tap on a tab. `strip` is the row of tabs, which sticks to the top of the page. If the section of a tab is missing,
 * a tap scrolls the page to the top.
 *
 * While the page scrolls to a section, and for `REST` ms after that, taps on other tabs are ignored. With `quick`, they
 * are not.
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

  /**
   * Whether the page is scrolled to its end. Then the last section is the current one, even if it is too short to reach
   * the top of the screen.
   */
  function isAtEnd({ scrollTop, clientHeight, scrollHeight }: HTMLElement) {
    return scrollTop + clientHeight > scrollHeight - 2
  }

  function scrollTabChange() {
    if (jump) return
    const line = Math.max(LINE, bottom() + 10)
    const all = toValue(sections) ?? []
    const index = all.findLastIndex(section => section && section.getBoundingClientRect().top < line)
    if (index < 0) mark.value = null
    else mark.value = isAtEnd(page.scroller!) ? all.findLastIndex(Boolean) : index
  }

  /**
   * The lower edge of the row of tabs once the row sticks to the top. Before the page is scrolled, the row may be
   * further down.
   */
  function restingBottom() {
    if (!strip.value) return 0
    const stuck = strip.value.closest('header') ? Infinity : parseFloat(getComputedStyle(strip.value).top)
    return Math.min(bottom(), stuck + strip.value.offsetHeight)
  }

  async function scrollToSection(index: number) {
    const { scroller } = page
    if ((jump && !quick) || !scroller) return
    jump?.abort()
    const own = (jump = new AbortController())
    mark.value = currentSection.value = index
    const top = toValue(sections)?.[index]?.getBoundingClientRect().top
    await glide(scroller, top === undefined ? -scroller.scrollTop : top - restingBottom(), own.signal)
    setTimeout(
      () => {
        if (jump === own) jump = undefined
      },
      quick ? REST / 2 : REST,
    )
  }

  async function keepInSight(index: number | null) {
    await nextTick() // If the row of tabs was hidden, it has a width only now.
    const row = strip.value
    const tab = row?.children[index ?? 0] as HTMLElement | undefined
    if (row && tab) centre(row, tab, 'smooth')
  }

  if (!tapsOnly) onPageScroll(scrollTabChange)
  watchDebounced(
    mark,
    index => {
      currentSection.value = index
    },
    { debounce: 200 },
  )
  watch(currentSection, keepInSight, { flush: 'post' })

  return { currentSection, scrollToSection }
}
