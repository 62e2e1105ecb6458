import { until, useEventListener, useMousePressed } from '@vueuse/core'
import { computed, ref, watch, type Ref } from 'vue'
import { giveUp } from '@/kit/opening'
import { thisPage } from '@/kit/pages'
import { isMoving, movesMade } from '@/kit/queue'

/** Elements that open no other page when they are tapped: the search box and its buttons, and tabs within the page. */
const STAYS = '[role=search], [aria-current]:not([aria-current=page])'

/** Waits for the next task of the browser. By then, the handlers of a tap have run. */
const nextTask = () => new Promise(resolve => setTimeout(resolve))

/**
 * The `v-model` of a search box. A search result can be tapped even while the user is typing pinyin.
 *
 * Example: the user has typed "ali", but chosen no characters yet, and taps a search result. The browser now puts "ali"
 * into the box, before it handles the tap. A search for "ali" would remove the tapped result. So the model gets "ali"
 * only after the tap, and only if the tap opens no other page.
 */
export function useTypedWord(model: Ref<string>, box: Readonly<Ref<HTMLInputElement | null>>) {
  const here = thisPage()
  const { pressed } = useMousePressed({ touch: false })
  const waiting = ref<string>()
  let isComposed = false
  useEventListener(box, 'compositionstart', () => {
    isComposed = true
  })

  function take(word = waiting.value) {
    waiting.value = undefined
    if (word !== undefined) model.value = word
  }

  async function keepBack(word: string) {
    const before = model.value
    const awaited = giveUp.value
    waiting.value = word
    await until(pressed).toBe(false) // The click comes when the mouse button is released.
    await nextTask()
    if (giveUp.value !== awaited) {
      // The tap opens a page that is still loading. Wait until the page is there, or until the user gives up.
      await until(giveUp).toBe(undefined)
      await nextTask()
    }
    while (isMoving()) await movesMade()
    if (waiting.value !== word) return
    // If the model has changed, the user has tapped a word of the search history. This word stays in the search box,
    // and the unfinished pinyin is dropped.
    if (model.value === before) take()
    else waiting.value = undefined
  }
  // When the user leaves the page, the letters of an unfinished word (pinyin) are dropped at once. Otherwise
  // `keepBack`, which may still be waiting when the user comes back, would put them into the search box.
  watch(here.isInFront, () => void (waiting.value = undefined), { flush: 'sync' })
  useEventListener(document, 'click', ({ target }) => (target as Element).closest(STAYS) && take(), { capture: true })

  const typed = computed({
    get: () => waiting.value ?? model.value,
    set(word) {
      if (isComposed) void keepBack(word)
      else take(word)
      isComposed = false
    },
  })

  return { typed, take }
}
