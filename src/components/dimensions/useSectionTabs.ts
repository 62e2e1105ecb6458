import { watchDebounced } from '@vueuse/core'
import { ref, watch, type Ref } from 'vue'
import { glide } from '@/kit/glide'
import { onPageScroll, usePage } from '@/kit/pages'

/** A section is the current one from this distance to the top of the screen on, or from just below the tabs. */
const LINE = 120
/** Scrolling doesn't move the mark for so long after a tapped tab has been reached. */
const REST = 1000

/** Tells which section the reader is in, and scrolls to one. `strip` is the row of tabs that lies over the page. */
export function useSectionTabs(
  sections: Readonly<Ref<HTMLElement[] | null>>,
  strip: Readonly<Ref<HTMLElement | null>>,
) {
  const page = usePage()
  const mark = ref<number | null>(null)
  const currentSection = ref<number | null>(null)
  let isClickScroll = false

  const bottom = () => strip.value?.getBoundingClientRect().bottom ?? 0

  function scrollTabChange() {
    if (isClickScroll || !sections.value) return
    const line = Math.max(LINE, bottom() + 10)
    const place = sections.value.findLastIndex(section => section.getBoundingClientRect().top < line)
    mark.value = place < 0 ? null : place
  }

  async function scrollToSection(place: number) {
    const section = sections.value?.[place]
    if (isClickScroll || !page.scroller || !section) return
    isClickScroll = true
    mark.value = currentSection.value = place
    await glide(page.scroller, section.getBoundingClientRect().top - bottom())
    setTimeout(() => {
      isClickScroll = false
    }, REST)
  }

  onPageScroll(scrollTabChange)
  watchDebounced(
    mark,
    place => {
      currentSection.value = place
    },
    { debounce: 200 },
  )
  watch(
    currentSection,
    place => {
      // Four tabs fit beside each other; the later ones stand at the end of the row.
      strip.value?.scrollTo({ left: place !== null && place > 3 ? strip.value.scrollWidth : 0, behavior: 'smooth' })
    },
    { flush: 'post' },
  )

  return { currentSection, scrollToSection }
}
