import { nextTick, reactive } from 'vue'
import { usePage } from '@/kit/pages'

/** The folds of a list of groups, and the way to its blocks. They are found by reference, since scans stack. */
export function useBlocks() {
  const page = usePage()
  const folded = reactive<Record<number, boolean>>({})
  const blocks = new Map<string, { element: HTMLElement; group: number }>()

  /** The `ref` of a block in a group. */
  const anchor = (group: number, pos?: string | null) => (element: unknown) => {
    if (pos && element) blocks.set(pos, { element: element as HTMLElement, group })
  }

  async function bringUp(element: HTMLElement) {
    await nextTick()
    const scroller = page.scroller!
    const above = scroller.getBoundingClientRect().top + parseFloat(getComputedStyle(element).scrollMarginTop)
    scroller.scrollBy(0, element.getBoundingClientRect().top - above)
  }

  /** Unfolds a block and brings it up to the count line, as far as the tab goes. False when there is no such block. */
  function reveal(pos: string) {
    const block = blocks.get(pos)
    if (!block?.element.isConnected) return false
    folded[block.group] = false
    void bringUp(block.element)
    return true
  }

  return { folded, anchor, reveal }
}
