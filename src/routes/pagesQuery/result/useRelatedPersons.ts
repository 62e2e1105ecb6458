import { areAllValuesEmpty } from '@/common/text/values'
import { usePagedList } from '@/components/records/usePagedList'
import type { EnterpriseSearch } from './useEnterpriseSearch'

export interface RelatedPerson {
  personId: string
  personName: string
  logo?: string | null
  industryFirstCode?: string
  /** The number of the person's enterprises. */
  positions: number
  regions?: { provinceName?: string; regionEntCount: number; entName?: string }[] | null
}

/** The data of a found person. The person's profile shows these data until it has loaded more. */
export const foundSubject = ({ personName, logo, industryFirstCode }: RelatedPerson) => ({
  name: personName,
  logo,
  code: industryFirstCode,
})

const isNarrowed = ({ filter, searchKeys }: EnterpriseSearch) =>
  searchKeys.length > 0 || !areAllValuesEmpty({ ...filter, pc: null, inc: null })

/**
 * The persons whose names match the keyword. They are searched for only if the enterprises are filtered by nothing but
 * region and industry.
 */
export const useRelatedPersons = (search: () => EnterpriseSearch) =>
  usePagedList<RelatedPerson>(
    () =>
      !isNarrowed(search()) && {
        path: '/search/api/v1/middle/entPersonSearch',
        data: { keyword: search().keyword, filter: JSON.stringify(search().filter), type: 2, entrance: 1 },
      },
  )
