/*
 * Turns the record of a trademark into labelled rows and lines for display. `basics` and
 * `legalDates` each return rows of two figures, and `transferLines` returns the lines for one
 * entry of `transferList`. They only read the record, and handle missing parts with dashes or an
 * empty text where they build a value themselves.
 */
import type { Fields } from '@/components/records/fields'
import { figure, type FieldRow, type Figure, type Value } from '@/components/records/figure'
import type { Flow } from '@/components/records/steps'
import type { Tone } from '@/components/tags/tones'

// prettier-ignore
export type TrademarkDetail = Fields<
  | 'markImgUrl' | 'markName' | 'markClassNo' | 'markClassNoName' | 'applyNo' | 'status' | 'isCoownerName' | 'markTypeNoName'
  | 'priorityDate' | 'markFormName' | 'intlRegDate' | 'specifyDate'
  | 'applyDate' | 'useRightStartDate' | 'useRightEndDate' | 'useRightRangeDate' | 'examPubNo' | 'registerNo'
  | 'applicantName' | 'applicantPid' | 'applicantAddr' | 'applicantEn' | 'applicantAddrEn' | 'agentName'
> & {
  flowList?: Flow
  /**
   * This list and the three below may be missing or null, so check before looping over them.
   */
  goodsList?: Fields<'goodsCode' | 'goodsName'>[] | null
  inTmFlowList?: Fields<'flowDate' | 'stepName' | 'result'>[] | null
  annoList?: Fields<'annoDate' | 'annoType' | 'annoNo' | 'imageUrl'>[] | null
  transferList?: Transfer[] | null
}

type Transfer = Fields<'annoDate' | 'annoType' | 'annoNo' | 'applicantName' | 'transferName'>

/** The class of a trademark, such as "9类 科学仪器"; empty if neither number nor name is known. */
export const className = (number: Value, name: Value) => (number || name ? `${number || '-'}类 ${name || '-'}` : '')

/**
 * Object keys are strings, so a status finds its entry whether it arrives as 1 or "1".
 */
const states: Record<string, { text: string; tone: Tone }> = {
  1: { text: '已注册', tone: 'good' },
  2: { text: '申请中', tone: 'theme' },
  3: { text: '驳回待复审', tone: 'risk' },
  4: { text: '已失效', tone: 'risk' },
  9: { text: '其他', tone: 'risk' },
  '-1': { text: '已销亡', tone: 'risk' },
}

/**
 * A missing status is looked up as an empty string. Like an unknown code, it has no entry, so the
 * row shows an empty text without a tone.
 */
export const basics = (mark: TrademarkDetail): FieldRow[] => [
  [figure('商标名称', mark.markName), figure('国际分类', className(mark.markClassNo, mark.markClassNoName))],
  [figure('申请/注册号', mark.applyNo), { label: '商标状态', ...(states[mark.status ?? ''] ?? { text: '' }) }],
  [figure('是否 共有商标', mark.isCoownerName), figure('商标类型', mark.markTypeNoName)],
  [figure('优先权日期', mark.priorityDate), figure('商标形式', mark.markFormName)],
  [figure('国际注册日期', mark.intlRegDate), figure('后期指定日期', mark.specifyDate)],
]

export function legalDates(mark: TrademarkDetail): FieldRow[] {
  const { useRightStartDate: start, useRightEndDate: end } = mark
  // One known date is enough to build the term: a start of 2020-01-01 without an end gives
  // "2020-01-01 - -". The ready-made range is used only if both dates are missing.
  const term = start || end ? `${start || '-'} - ${end || '-'}` : mark.useRightRangeDate
  return [
    [figure('商标申请日期', mark.applyDate), figure('专用权期限', term)],
    [figure('初审公告期号', mark.examPubNo), figure('注册公告期号', mark.registerNo)],
  ]
}

/**
 * Type and number share one line, and each has its own dash: without a type, number 12 gives
 * "-/12".
 */
export const transferLines = ({ annoType, annoNo, applicantName, transferName }: Transfer): Figure[] => [
  figure('公告信息', `${annoType || '-'}/${annoNo || '-'}`),
  figure('申请人', applicantName),
  figure('受让人', transferName),
]
