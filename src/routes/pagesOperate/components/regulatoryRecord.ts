import type { Fields } from '@/components/records/fields'
import type { FieldRow } from '@/components/records/figure'
import type { RegulatoryRecord as ListedRecord } from '@/components/risks/regulatoryCards'

/** A regulatory record as its page reads it, with more than the lists send. Each kind has some of these. */
export type RegulatoryRecord = ListedRecord &
  Fields<'uncid' | 'releaseDate' | 'illegalType' | 'penaltyBasis' | 'orgCode' | 'dom' | 'caseKind'> &
  Fields<'unicd' | 'creditNo' | 'legalPerson' | 'qualification' | 'address' | 'applicationDate'> &
  Fields<'statusName' | 'pledBlicNo' | 'impOrgBlicNo'> &
  Fields<'regOrgCn' | 'mortNo' | 'blicType' | 'blicNo' | 'mortLoc' | 'priClaSecTypeCn' | 'warCov' | 'comments'> &
  Fields<'illegalIncome', number | string> &
  Fields<'mortGuaranteesList', Fields<'guaranteeName' | 'own' | 'ownPid' | 'guaranteeHash' | 'commtnes'>[]>

/** One with a title folds. It has `rows`, or `groups` of them with gaps between. */
interface Block {
  title?: string
  rows?: FieldRow[]
  groups?: FieldRow[][]
}

export type BlocksOf = (record: RegulatoryRecord) => Block[]
