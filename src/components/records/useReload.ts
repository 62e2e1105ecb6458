import { usePage } from '@/kit/pages'
import type { PagedList } from './usePagedList'

/**
 * A list with menus that count under each other. `reload(menu)` follows a choice: the list starts again, and every
 * menu but that one is counted anew. `reload()` asks for all of them.
 */
export function useReload(list: Pick<PagedList, 'restart' | 'replace'>, menus: { load(): unknown }[] = []) {
  const page = usePage()
  const recount = (except?: object) => menus.forEach(menu => menu !== except && menu.load())

  function reload(except?: object) {
    void list.restart()
    recount(except)
  }

  /** Follows a live `KeywordBox`: the rows stay until their successors are there. */
  reload.typed = ({ counts = true } = {}) => {
    page.scroller?.scrollTo(0, 0)
    void list.replace()
    if (counts) recount()
  }

  return reload
}
