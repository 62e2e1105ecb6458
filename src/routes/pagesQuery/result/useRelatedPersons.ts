import { reactive } from 'vue'
import { ask, type PageResult } from '@/common/api/request'
import { areAllValuesEmpty } from '@/common/text/values'
import type { EnterpriseSearch } from './useEnterpriseSearch'

export interface RelatedPerson {
  personId: string
  personName: string
  logo?: string | null
  industryFirstCode?: string
  /** How many enterprises the person holds, and where they lie. */
  positions: number
  regions?: { provinceName?: string; regionEntCount: number; entName?: string }[] | null
}

const isNarrowed = ({ filter, searchKeys }: EnterpriseSearch) =>
  searchKeys.length > 0 || !areAllValuesEmpty({ ...filter, pc: null, inc: null })

/** The persons whose names match the keyword of a search, none when more than region and industry narrows it. */
export function useRelatedPersons() {
  const persons = reactive({ total: 0, rows: [] as RelatedPerson[], restart })
  let latest: EnterpriseSearch

  async function restart(search: EnterpriseSearch) {
    latest = search
    Object.assign(persons, { total: 0, rows: [] })
    if (isNarrowed(search)) return
    const { keyword, filter } = search
    const fields = { pageCurrent: 1, pageSize: 10, keyword, filter: JSON.stringify(filter), type: 2, entrance: 1 }
    const answer = await ask<PageResult<RelatedPerson> | null>('/search/api/v1/middle/entPersonSearch', fields, 'POST')
    if (search !== latest || !answer.ok) return
    Object.assign(persons, { total: answer.data?.totalCount ?? 0, rows: answer.data?.list ?? [] })
  }

  return persons
}
