import type { Fields } from '@/components/records/fields'
import type { FieldRow } from '@/components/records/figure'
import type { RegulatoryRecord as ListedRecord } from '@/components/risks/regulatoryCards'

/**
 * A regulatory record on its own page, with more fields than in the lists. Each kind of record has only some of these
 * fields.
 */
export type RegulatoryRecord = ListedRecord &
  Fields<'uncid' | 'releaseDate' | 'illegalType' | 'penaltyBasis' | 'orgCode' | 'dom' | 'caseKind'> &
  Fields<'unicd' | 'creditNo' | 'legalPerson' | 'qualification' | 'address' | 'applicationDate'> &
  Fields<'statusName' | 'pledBlicNo' | 'impOrgBlicNo'> &
  Fields<'regOrgCn' | 'mortNo' | 'blicType' | 'blicNo' | 'mortLoc' | 'priClaSecTypeCn' | 'warCov' | 'comments'> &
  Fields<'illegalIncome', number | string> &
  Fields<'mortGuaranteesList', Fields<'guaranteeName' | 'own' | 'ownPid' | 'guaranteeHash' | 'commtnes'>[]>

/**
 * A section of the page. It can be folded if it has a title. It has either `rows`, or `groups` of rows with gaps
 * between the groups.
 */
interface Block {
  title?: string
  rows?: FieldRow[]
  groups?: FieldRow[][]
}

export type BlocksOf = (record: RegulatoryRecord) => Block[]
