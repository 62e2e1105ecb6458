import { usePage } from '@/kit/pages'
import type { PagedList } from './usePagedList'

/**
 * For a list with menus whose counts depend on what is chosen in the other menus. Call `reload(menu)` after a choice in
 * a menu: it restarts the list and asks for new counts in all other menus. `reload()` asks for those of all menus.
 * To load the answer of a `useAnswer` again too, add `{ restart: answer.load }` to the menus: the old answer stays on
 * show until the new one has come.
 */
export function useReload(list: Pick<PagedList, 'restart' | 'replace'>, menus: { restart(): unknown }[] = []) {
  const page = usePage()
  const recount = (except?: object) => menus.forEach(menu => menu !== except && menu.restart())

  function reload(except?: object) {
    void list.restart()
    recount(except)
  }

  /** Call it for each change in a `live` `KeywordBox`: the rows stay until the new ones have come. */
  reload.typed = ({ counts = true } = {}) => {
    page.scroller?.scrollTo(0, 0)
    void list.replace()
    if (counts) recount()
  }

  return reload
}
