import { usePage } from '@/kit/pages'
import type { PagedList } from './usePagedList'

/**
 * Returns `reload`, which loads a list and the counts in its menus again. Call `reload(menu)` after a choice in `menu`:
 * the counts in this menu stay the same, so they aren't loaded. After any other change, call `reload()`, which loads
 * all counts.
 *
 * `menus` can also contain other data to load again. Example: `{ restart: totals.load }`, where `totals` comes from
 * `useAnswer`.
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
