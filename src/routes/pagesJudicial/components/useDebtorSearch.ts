import { ref } from 'vue'
import { usePagedList } from '@/components/records/usePagedList'
import type { Asked, DebtorCounts, DebtorLookup } from './debtorLookups'
import { useCountedMenu, type CountedMenu } from './useCountedMenu'

export type DebtorSearch<Row> = ReturnType<typeof useDebtorSearch<Row>>

interface Listeners {
  /** Called when a new keyword is searched for. */
  onSearch?(): void
  /** Called when the first results for a new keyword have come. */
  onFound?(total: number, counts?: DebtorCounts): void
}

/** The results of a debtor lookup with their menus. The options chosen in the menus also apply to the next keyword. */
export function useDebtorSearch<Row>(lookup: DebtorLookup, { onSearch, onFound }: Listeners = {}) {
  let searchType: Asked['searchType'] = ''
  let isNew = false
  /** Whether the menus for province and year need new counts. These counts come with the list. */
  let isUncounted = false
  const keyword = ref<string>()
  const party = ref<Asked['party']>(0)
  const showsMenus = ref(false)

  const asked = (searchType: Asked['searchType']): Asked => ({
    keyword: keyword.value ?? '',
    party: party.value,
    province: province.code,
    year: year.code,
    searchType,
  })

  const counting = (after: 1 | 2) => () => ({
    path: lookup.countPath,
    data: { pageCurrent: 1, pageSize: 10, ...lookup.fields(asked(after)), ...lookup.countFields?.(asked(after)) },
  })
  const province: CountedMenu = useCountedMenu('省份地区', counting(1), lookup.provinces)
  const year: CountedMenu = useCountedMenu(lookup.yearTitle, counting(2), lookup.years)

  const list = usePagedList<Row>(() => keyword.value !== undefined && { path: lookup.path }, {
    paging: (pageCurrent, pageSize) => ({
      pageCurrent,
      pageSize,
      ...lookup.fields(asked(pageCurrent === 1 ? searchType : '')),
    }),
    onPage(data) {
      const total = list.total ?? list.rows.length
      showsMenus.value = total >= lookup.fewest || Boolean(party.value || province.code || year.code)
      if (isUncounted) for (const menu of [province, year]) menu.follow(data?.groupItems ?? {}, lookup.brackets)
      if (isNew) onFound?.(total, data?.groupItems)
      isUncounted = isNew = false
    },
  })

  function restart(after: Asked['searchType'] = '') {
    searchType = after
    void list.restart()
  }

  function countAnew() {
    isUncounted = true
    for (const menu of [province, year]) menu.follow()
  }

  /** Searches for a word. Without a word, no request is sent and the list is empty. */
  function search(word?: string) {
    keyword.value = word
    isNew = true
    countAnew()
    onSearch?.()
    restart()
  }

  function choose(menu: CountedMenu, value: string | number) {
    menu.choose(value)
    restart(menu === year ? 1 : 2)
    const other = menu === year ? province : year
    other.restart()
  }

  function chooseParty(value: Asked['party']) {
    party.value = value
    countAnew()
    restart()
  }

  return { lookup, list, menus: [province, year], keyword, party, showsMenus, search, choose, chooseParty }
}
