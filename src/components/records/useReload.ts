import { usePage } from '@/kit/pages'
import type { PagedList } from './usePagedList'

/**
 * Returns a function that loads a list and the counts of its menus again. A choice in one menu changes the counts in
 * all other menus. So call `reload(menu)` after a choice in `menu`, and `reload()` after any other change.
 *
 * If a `useAnswer` must be loaded again, too, add `{ restart: answer.load }` to `menus`. The old value of the answer is
 * then shown until the new value has come.
 */
export function useReload(list: Pick<PagedList, 'restart' | 'replace'>, menus: { restart(): unknown }[] = []) {
  const page = usePage()
  const recount = (except?: object) => menus.forEach(menu => menu !== except && menu.restart())

  function reload(except?: object) {
    void list.restart()
    recount(except)
  }

  /** Call this after each typed letter in a `live` `KeywordBox`. The old rows stay until the new rows have come. */
  reload.typed = ({ counts = true } = {}) => {
    page.scroller?.scrollTo(0, 0)
    void list.replace()
    if (counts) recount()
  }

  return reload
}
