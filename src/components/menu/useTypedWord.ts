import { until, useEventListener, useMousePressed } from '@vueuse/core'
import { computed, ref, watch, type Ref } from 'vue'
import { giveUp } from '@/kit/opening'
import { thisPage } from '@/kit/pages'
import { isMoving, movesMade } from '@/kit/queue'

/** What belongs to the box, and what chooses within the page. */
const STAYS = '[role=search], [aria-current]:not([aria-current=page])'

/** By then a tap has begun what it does. */
const nextTask = () => new Promise(resolve => setTimeout(resolve))

/**
 * The `v-model` of a search box. A tap elsewhere breaks off the word that is being composed, and the box hears of its
 * letters before the tap is heard. So they wait for what the tap does, and count only if it leads to no other page.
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
    await until(pressed).toBe(false) // a mouse clicks when it is let go
    await nextTask()
    if (giveUp.value !== awaited) {
      // This tap still waits for what it is to open.
      await until(giveUp).toBe(undefined)
      await nextTask()
    }
    while (isMoving()) await movesMade()
    if (waiting.value !== word) return
    // The tap may have chosen another word.
    if (model.value === before) take()
    else waiting.value = undefined
  }
  // Who comes straight back may be sooner than the moves are over.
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
