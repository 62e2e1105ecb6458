import { nextTick, reactive } from 'vue'
import { usePage } from '@/kit/pages'

/**
 * Folds the groups of a scan, and scrolls to one of their blocks. Blocks are found by their `ref`, not by an id:
 * several scans can be open in the page stack.
 */
export function useBlocks() {
  const page = usePage()
  const folded = reactive<Record<number, boolean>>({})
  const blocks = new Map<string, { element: HTMLElement; group: number }>()

  /** Makes the `ref` of a block. `pos` is the key by which `reveal` finds it. */
  const anchor = (group: number, pos?: string | null) => (element: unknown) => {
    if (pos && element) blocks.set(pos, { element: element as HTMLElement, group })
  }

  async function bringUp(element: HTMLElement) {
    await nextTick()
    const scroller = page.scroller!
    const above = scroller.getBoundingClientRect().top + parseFloat(getComputedStyle(element).scrollMarginTop)
    scroller.scrollBy(0, element.getBoundingClientRect().top - above)
  }

  /** Unfolds a block's group and scrolls it to the top. False if there is no such block. */
  function reveal(pos: string) {
    const block = blocks.get(pos)
    if (!block?.element.isConnected) return false
    folded[block.group] = false
    void bringUp(block.element)
    return true
  }

  return { folded, anchor, reveal }
}
