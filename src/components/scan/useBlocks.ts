import { nextTick, reactive } from 'vue'
import { usePage } from '@/kit/pages'

/**
 * Folds the groups of risks in a risk scan, and scrolls to the block with one type of risk. The blocks have no HTML
 * ids, because several scans can be open in the page stack, and their ids would be the same. So a `ref` stores each
 * block.
 */
export function useBlocks() {
  const page = usePage()
  const folded = reactive<Record<number, boolean>>({})
  const blocks = new Map<string, { element: HTMLElement; group: number }>()

  /** Returns the `ref` function of a block. `pos` is the key by which `reveal` finds the block. */
  const anchor = (group: number, pos?: string | null) => (element: unknown) => {
    if (pos && element) blocks.set(pos, { element: element as HTMLElement, group })
  }

  async function bringUp(element: HTMLElement) {
    await nextTick()
    const scroller = page.scroller!
    const above = scroller.getBoundingClientRect().top + parseFloat(getComputedStyle(element).scrollMarginTop)
    scroller.scrollBy(0, element.getBoundingClientRect().top - above)
  }

  /** Scrolls a block to the top, and unfolds its group if needed. Returns false if no block has this `pos`. */
  function reveal(pos: string) {
    const block = blocks.get(pos)
    if (!block?.element.isConnected) return false
    folded[block.group] = false
    void bringUp(block.element)
    return true
  }

  return { folded, anchor, reveal }
}
