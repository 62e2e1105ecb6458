/*
 * Maps page names to functions that turn the parameters of an address into a title, a head, a
 * question and a way to draw rows. List pages ask with the `pid` from the address, while detail
 * pages read a single row from the JSON in `item` and build the head from it. The factories
 * `competitorSuits`, `tradeSuits` and `competitorCases` take a `Side`, so suing and being sued
 * share their code. Pages that show court cases draw them through `caseRow`, which differs from
 * page to page only in its look.
 */
import { h, type VNode } from 'vue'
import { readJson } from '@/common/text/json'
import { figure, type Value } from '@/components/records/figure'
import type { MaybeQuestion } from '@/components/records/question'
import RecordCard from '@/components/records/RecordCard.vue'
import { useEnterpriseContext } from '@/components/records/useEnterpriseContext'
import { caseCard, type CaseLook, type CaseRow } from '@/components/risks/caseCard'
import {
  datalist,
  type CooperationPartnerRow,
  type DefaultCaseItem,
  type DefaultPartnerItem,
  type SuitItem,
} from './analysis'
import DefaultCaseRow from './DefaultCaseRow.vue'
import DefaultPartnerRow from './DefaultPartnerRow.vue'
import { sides, suitsQuestion, type Side } from './sides'
import SuitRow from './SuitRow.vue'

export type AnalysisField = 'pid' | 'entName' | 'logo' | 'item' | 'title' | 'id' | 'imgUrl'
type Query = Partial<Record<AnalysisField, string>>
type Text = string | null

export interface Analysis {
  title?: string
  /** The enterprise at the top of the page. With a `pid`, a tap on its name opens the profile. */
  head: { name?: Text; logo?: Text; code?: Text; pid?: Text; tag?: Text; amount?: Value }
  /**
   * False on a detail page whose address has no usable `item`, so that no request goes out with
   * undefined ids.
   */
  question: MaybeQuestion
  count: string
  /**
   * The row is `any` because each question returns rows of its own type; the compiler doesn't
   * check that the two fit.
   */
  draw: (row: any) => VNode
}

/** Makes the settings of a page from the parameters in its address. */
type Page = (query: Query) => Analysis

const enterpriseOf = ({ entName, logo }: Query) => ({ name: entName, logo })

/**
 * Reads the row from the address. Missing or unreadable JSON falls back to an empty object, and
 * `isThere` is then false. It comes after the spread, so a field of the same name in the row can't
 * replace it.
 */
function itemOf<Item extends object>({ item }: Query) {
  const row = readJson(item, {} as Item)
  return { ...row, isThere: Object.keys(row).length > 0 }
}

/**
 * Every card gets the `pid` given here, even if its row brings another. `look` is spread last and
 * overrides single defaults: with `{ noStage: '-' }` the stage label stays, and only the empty
 * text changes to a dash.
 */
const caseRow = (pid: Text | undefined, look?: CaseLook, attributes?: object) => (row: CaseRow) =>
  h(RecordCard, {
    card: caseCard({ ...row, pid }, { stage: '案件最新进展', noStage: '', numbers: 'all', ...look }),
    ...attributes,
  })

/**
 * `suitsQuestion` spreads the given fields after the side's own, so the number replaces the text:
 * for '被他人起诉' the request carries 2 and not '2'.
 */
const competitorSuits =
  (side: Side): Page =>
  query => ({
    title: side.title,
    head: { ...enterpriseOf(query), pid: query.pid },
    question: suitsQuestion(side, { pid: query.pid, partyTypeCode: Number(side.partyTypeCode) }),
    count: `条${side.title}信息`,
    draw: row => h(SuitRow, { row, side }),
  })

/**
 * The title is a parameter because it can differ from the side's: `quitSupplier` has '被起诉供应商' in
 * `sides`, but its page says '被供应商起诉'. The head gets no `pid`, so the enterprise's name doesn't
 * open a profile here.
 */
const tradeSuits =
  (side: Side, title: string, casesTitle: string): Page =>
  query => ({
    title,
    head: enterpriseOf(query),
    question: suitsQuestion(side, { pid: query.pid }),
    count: `条${title}信息`,
    draw: row => h(SuitRow, { row, side, title: casesTitle, subject: query, plainName: true }),
  })

const competitorCases =
  ({ title }: Side, noStage: string): Page =>
  query => {
    // This `pid` comes from the row and not from the address. It goes into both the question and
    // the cards, while the head links to the counterparty through `competePid`.
    const { isThere, pid, partyTypeCode, competePid, brief, partyName, logo } = itemOf<SuitItem>(query)
    return {
      title,
      head: { name: partyName, logo, pid: competePid, tag: brief },
      question: isThere && datalist('getRiskCompeteCaseList', { pid, partyTypeCode, competePid, brief }),
      count: '条案件信息',
      draw: caseRow(pid, { noStage }, { class: '[&_h2]:line-clamp-2' }),
    }
  }

/**
 * Only an exact match becomes a tag: '起诉客户' is shown beside the name, but '被客户起诉' finds nothing
 * and leaves the tag undefined.
 */
const taggedTitles = ['起诉供应商', '被起诉供应商', '起诉客户']

export const analysisPages = {
  defaultCase: ({ pid = '', ...query }) => ({
    title: '违约案件',
    head: { ...enterpriseOf(query), pid },
    question: datalist('getRiskNoPromiseList', { pid }),
    count: '条违约案件信息',
    draw: row => h(DefaultCaseRow, { row, pid, separated: true }),
  }),
  suspectedDefault: ({ pid = '', ...query }) => ({
    title: '疑似违约',
    head: enterpriseOf(query),
    question: datalist('getRiskNoSuspectedList', { pid }),
    count: '条疑似违约信息',
    draw: (row: DefaultCaseItem) => h(DefaultCaseRow, { row, pid, roles: row.partyType }),
  }),
  partner: query => ({
    title: '合作方',
    head: enterpriseOf(query),
    question: datalist('getRiskNoPromisePartnerList', { pid: query.pid }),
    count: '条合作方信息',
    draw: row => h(DefaultPartnerRow, { row }),
  }),
  // Without a row, the tag and the amount are left out of the head altogether, and the question is
  // false.
  partnerDetails(query) {
    const { isThere, pid, partyTypeCode, promisePid, ...partner } = itemOf<DefaultPartnerItem>(query)
    const { partyName, imgUrl, industryFirstCode, involvedAmount } = partner
    return {
      title: '合作方案件详情',
      head: {
        name: partyName,
        logo: imgUrl,
        code: industryFirstCode,
        ...(isThere && { tag: '合作方', amount: figure('', involvedAmount).text }),
      },
      question: isThere && datalist('getRiskNoProPartCaseList', { pid, partyTypeCode, promisePid }),
      count: '条案件信息',
      draw: caseRow(pid, { stage: '最新案件进展' }),
    }
  },

  sueOther: competitorSuits(sides.sueOther),
  quiltSueOther: competitorSuits(sides.quiltSueOther),
  sueOtherInfo: competitorCases(sides.sueOther, '-'),
  quiltSueOtherInfo: competitorCases(sides.quiltSueOther, ''),

  supplier: tradeSuits(sides.supplier, '起诉供应商', '供应商起诉'),
  quitSupplier: tradeSuits(sides.quitSupplier, '被供应商起诉', '被供应商起诉'),
  custom: tradeSuits(sides.custom, '起诉客户', '客户起诉'),
  quitCustom: tradeSuits(sides.quitCustom, '被客户起诉', '被客户起诉'),
  cooperateDetails(query) {
    const { isThere, pid, cooperaPid, partyTypeCode, cooperationIdentity, brief, partyName } = itemOf<SuitItem>(query)
    const fields = { pid, cooperaPid, partyTypeCode, cooperationIdentity, brief }
    return {
      title: query.title,
      head: { name: partyName, pid: cooperaPid, tag: taggedTitles.find(title => title === query.title) },
      question: isThere && datalist('getRiskCooperaCaseList', fields),
      count: '条案件信息',
      draw: caseRow(pid),
    }
  },
  // The question relies on `id` from the address and not on `item`, so it is asked even if the row
  // can't be read; only the name and the industry code are then undefined.
  disputeDetails(query) {
    const { cooperaName, industryFirstCode } = itemOf<CooperationPartnerRow>(query)
    const { pid } = useEnterpriseContext()
    const fields = { pid, cooperaPid: query.id, partyTypeCode: '', cooperationIdentity: '' }
    return {
      title: '纠纷详情',
      head: { name: cooperaName, logo: query.imgUrl, code: industryFirstCode, tag: '关联竞品企业' },
      question: datalist('getRiskCooperaCaseList', fields),
      count: '条合作纠纷',
      draw: caseRow(pid, { noStage: '-', noRole: '-', numbers: 'first' }),
    }
  },
} satisfies Record<string, Page>
