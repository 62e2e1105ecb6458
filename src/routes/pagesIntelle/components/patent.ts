/*
 * Describes patents in lists and in detail, and runs the two year menus of a patent list. One
 * answer from the server passes through `follow`, which hands each menu its own buckets. The
 * caller's filters are read anew whenever the question is built.
 */
import type { Fields } from '@/components/records/fields'
import type { Flow } from '@/components/records/steps'
import { useAnswer } from '@/components/records/useAnswer'
import { useFacetMenu } from '@/components/records/useFacetMenu'
import type { StatisticBucket } from '@/filter/options'
import { datalistQuestion } from './lists'

type Numbers = 'applyNo' | 'applyDate' | 'applyPubNo' | 'applyPubDate'
type Common = Numbers | 'patentType' | 'lprsName' | 'inventor' | 'applicant'

export type PatentListItem = Fields<Common | 'id' | 'patentName' | 'lprs' | 'fbtime'>

// prettier-ignore
export type PatentDetail = Fields<
  | Common | 'priority' | 'priorityDate' | 'acceptBureau' | 'address' | 'applyPostalCode' | 'agency' | 'agencyPerson'
  | 'brief' | 'sovereignty' | 'imageUrl' | 'imgUrlList'
> & { flowList?: Flow; lawStatusList?: Fields<'date' | 'status'>[] | null }

/**
 * Empty parts are dropped, so "a,,b" gives two figures, and a missing list gives none.
 */
export const figuresOf = ({ imgUrlList }: PatentDetail) => imgUrlList?.split(',').filter(Boolean) ?? []

type Years = Fields<'applyYears' | 'applyPulYears', StatisticBucket[]>

/** The menus for the year of application and the year of publication. A single request loads both. */
export function usePatentYears(filters: () => object) {
  const applied = useFacetMenu('申请日期')
  const published = useFacetMenu('公开（公告）日期')

  // Without an argument, both menus get `undefined` in place of buckets, which `reset` relies on.
  function follow(years?: Years) {
    applied.follow(years?.applyYears)
    published.follow(years?.applyPulYears)
  }
  const counts = useAnswer<Years>(
    () => ({ ...datalistQuestion('getInPatentInfoStatList', { ...filters(), selectType: '3' }), method: 'POST' }),
    { lazy: true, onAnswer: follow },
  )

  // Sends no request itself; new buckets arrive through `onAnswer` after a request such as
  // `restart`.
  function reset() {
    applied.reset()
    published.reset()
    follow()
  }

  return { applied, published, reset, restart: counts.restart }
}
