import { areAllValuesEmpty } from '@/common/text/values'
import { usePagedList } from '@/components/records/usePagedList'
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

/** What a person's profile begins with. */
export const foundSubject = ({ personName, logo, industryFirstCode }: RelatedPerson) => ({
  name: personName,
  logo,
  code: industryFirstCode,
})

const isNarrowed = ({ filter, searchKeys }: EnterpriseSearch) =>
  searchKeys.length > 0 || !areAllValuesEmpty({ ...filter, pc: null, inc: null })

/** The persons whose names match the keyword of a search, none when more than region and industry narrows it. */
export const useRelatedPersons = (search: () => EnterpriseSearch) =>
  usePagedList<RelatedPerson>(
    () =>
      !isNarrowed(search()) && {
        path: '/search/api/v1/middle/entPersonSearch',
        data: { keyword: search().keyword, filter: JSON.stringify(search().filter), type: 2, entrance: 1 },
      },
  )
