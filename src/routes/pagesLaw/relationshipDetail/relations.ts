/*
 * Describes how two parties are related: the wording of the sentence about the relation, the
 * number in it, and the look of each record below it. The server's answer is nested: groups hold
 * sublists, and a sublist holds the first page of its records. The `relationPartyType` of a
 * sublist is the key into `relationKinds`. The entry found there supplies the words, takes the
 * number from the sublist with `measure`, and draws each record with `form`.
 */
import type { Card } from '@/components/records/card'
import type { Fields } from '@/components/records/fields'
import { figure, orZero, type Figure } from '@/components/records/figure'
import { amount, enterprise, inRed, inTenThousands, line, party } from '@/components/records/lines'
import { caseCard } from '@/components/risks/caseCard'
import { caseTitle } from '@/components/risks/caseNumber'
import type { ListRecord } from '@/components/risks/listCards'
import { openRecord } from '@/components/risks/open'
import { penaltyCard, pledgeStates } from '@/components/risks/regulatoryCards'

/** A record that connects two parties, such as a lawsuit. Each kind of relation has only some of these fields. */
export type RelationRow = ListRecord &
  Fields<'percentage' | 'publishDate' | 'linkTypeName' | 'affiliated' | 'affiliatedName'> &
  Fields<'invName' | 'invPid' | 'investDate' | 'name' | 'positionCn'> &
  Fields<'tradeAmount' | 'invInsto', number | string>

/**
 * One relation with its records. Which of the numbers counts depends on the kind: `measure` reads
 * `relationRiskNum`, `invInsto` or `positionNum`. The number of records in the first page can't
 * replace them, because further pages may follow.
 */
export interface RelationSubList {
  relationPartyType?: number | null
  riskName?: string | null
  riskPid?: string | null
  /** The total number of records of this kind. */
  relationRiskNum?: number | null
  invInsto?: number | string | null
  positionNum?: number | null
  relationType?: number | string | null
  relationSonType?: number | string | null
  /** The first page of the records. */
  relationPartyTypeList?: { list?: RelationRow[] | null } | null
}

export interface RelationGroup {
  relationTypeName?: string | null
  relationTypeNum?: number | null
  relationTypeList?: RelationSubList[] | null
}

/** How a record is drawn: as a card, or as labels with values (`cells`). The name `person` shows above the `cells`. */
export interface DrawnRow {
  card?: Card
  cells?: Figure[]
  person?: string
}

/**
 * Draws one record. Only `restriction` uses `pid`, which it hands on when the record is opened;
 * the other forms ignore it.
 */
type RowForm = (row: RelationRow, pid: string) => DrawnRow

/**
 * The overrides must come after the spread. They replace an empty or missing name with "-" and
 * keep the row's own `pid` from reaching `caseCard`.
 */
const litigation: RowForm = row => ({
  card: caseCard({ ...row, caseName: row.caseName || '-', pid: undefined }, { numbers: 'all' }),
})

/**
 * The amount is formatted as money only if it is a number other than 0. Text that isn't a number
 * becomes NaN, which is falsy, so it is shown unchanged in a plain line, as is 0.
 */
const restriction: RowForm = (row, pid) => ({
  card: {
    ...(row.referenceNo ? caseTitle(row.referenceNo) : { title: '-' }),
    lines: [
      party('限制令对象', row.nameKeyInfo, 'enterprise', ''),
      line('关联对象', row.person, ''),
      party('申请人', row.sqrInfo, 'enterprise', ''),
      inRed(Number(row.enfObject) ? amount('涉案金额', row.enfObject) : line('涉案金额', row.enfObject, '')),
      line('执行法院', row.court, ''),
      line('立案日期', row.filingDate, ''),
      line('发布日期', row.pubDate, ''),
    ],
    open: () => openRecord('restrictHighconsumption', { id: row.id, pid }),
  },
})

/**
 * The line with the fine is made here and handed to `penaltyCard`, which supplies the rest of the
 * card.
 */
const penalty: RowForm = row => ({
  card: {
    ...penaltyCard(row, inRed(line('处罚金额', row.forfeit))),
    // Stands after the spread, so it takes precedence over an `open` that `penaltyCard` might
    // return.
    open: () => openRecord('administrativePenalty', { id: row.id }),
  },
})

/**
 * A missing status is looked up as an empty string, because null can't be used as a key here.
 */
const pledge: RowForm = row => ({
  card: {
    title: row.equityNo,
    badge: pledgeStates[row.status ?? ''],
    lines: [
      line('出质人', row.pledgor, ''),
      line('质权人', row.impOrg, ''),
      inRed(line('出质股权数额', inTenThousands(row.impAm, row.regCapCurCn), '')),
      line('登记日期', row.equPleDate, ''),
    ],
    open: () => openRecord('equityPledge', { id: row.id }),
  },
})

const trade: RowForm = row => ({
  cells: [
    line('采购占比', row.percentage, ''),
    line('采购金额(万元)', row.tradeAmount, ''),
    line('报告期/公开时间', row.publishDate, ''),
    line('数据来源名称', row.linkTypeName, ''),
    line('关联关系', row.affiliated, ''),
    line('关联关系名称', row.affiliatedName, ''),
  ],
})

/**
 * Appends the sign to the value as it came, without rounding. If `orZero` holds for the value,
 * "-%" is shown instead.
 */
const percent = (value: RelationSubList['invInsto']) => `${orZero(value) ? '-' : value}%`
/**
 * Uses the share in the single record, while `share` below uses the one in the sublist.
 */
const ratio = (row: RelationRow) => figure('持股比例', percent(row.invInsto))

const shareholder: RowForm = row => ({ cells: [enterprise('股东名称', row.entName, row.pid, ''), ratio(row)] })

const investment: RowForm = row => ({
  cells: [
    enterprise('投资方', row.entName, row.pid),
    enterprise('被投资方', row.invName, row.invPid),
    ratio(row),
    line('首次持股日期', row.investDate),
  ],
})

/**
 * The only form that sets `person`. A missing name becomes an empty string.
 */
const position: RowForm = row => ({
  person: row.name ?? '',
  cells: [enterprise('任职企业', row.entName, row.pid, ''), line('担任职务', row.positionCn, '')],
})

/**
 * The sentence is put together as `before`, the other party's name, `after`, then the number with
 * its unit. For type 3 with a party X and 2 records, this gives "该企业申请", X, "限制高消费" and "2次".
 * Kinds that start or end with the name leave out the part that isn't needed.
 */
interface RelationKind {
  /** The text before and after the other party's name, in the sentence that describes the relation. */
  before?: string
  after?: string
  /** The number at the end of the sentence that describes the relation, with its unit. */
  measure: (subList: RelationSubList) => [value: string | number | null | undefined, unit: string]
  form: RowForm
}

const times: RelationKind['measure'] = ({ relationRiskNum }) => [relationRiskNum, '次']
/**
 * The unit is empty because `percent` has already added the sign.
 */
const share: RelationKind['measure'] = ({ invInsto }) => [percent(invInsto), '']
/**
 * Counts positions, not records: one person can hold several.
 */
const posts: RelationKind['measure'] = ({ positionNum }) => [positionNum, '种职务']

/** The kinds of relations, by `relationPartyType`. */
export const relationKinds: Record<string, RelationKind | undefined> = {
  1: { before: '该企业起诉', measure: times, form: litigation },
  2: { after: '起诉该企业', measure: times, form: litigation },
  3: { before: '该企业申请', after: '限制高消费', measure: times, form: restriction },
  4: { after: '申请该企业限制高消费', measure: times, form: restriction },
  5: { before: '该企业申请', after: '关联限制高消费', measure: times, form: restriction },
  6: { after: '对该企业行政处罚', measure: times, form: penalty },
  7: { after: '接受该企业出质股权', measure: times, form: pledge },
  8: { after: '向该企业出质股权', measure: times, form: pledge },
  9: { after: '向该企业采购服务', measure: times, form: trade },
  10: { after: '向该企业提供服务', measure: times, form: trade },
  11: { after: '是该企业股东，持股', measure: share, form: shareholder },
  12: { after: '被该企业投资，持股', measure: share, form: investment },
  13: { after: '在该企业任职，担任', measure: posts, form: position },
}
