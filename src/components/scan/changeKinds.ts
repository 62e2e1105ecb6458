import { figure, orZero, type Figure, type Value } from '@/components/records/figure'

/** A change, such as a new name of an enterprise, as the scan services send it. */
export interface ScanChange {
  altItem?: string | null
  pubLocalDate?: string | null
  altBefore?: Value
  altAfter?: Value
  /** `altDateTime` and the fields below it exist only for changed investments. */
  altDateTime?: string | null
  entName?: string | null
  beforeShareRatio?: Value
  afterShareRatio?: Value
  isShareholder?: Value
}

/** The content of a card about a change, below the card's title. */
interface ChangeBody {
  cells?: [Figure, Figure]
  /** The text of the line "关联变更". An empty text gives a line without text; undefined gives no line. */
  related?: string
}

interface Kind {
  title: string
  /** The field with the date, if it isn't `pubLocalDate`. */
  date?: 'altDateTime'
  body(change: ScanChange): ChangeBody
  /** An example that the page shows instead of real changes. The page then sends no request. */
  fixed?: ScanChange
}

const cell = (label: string, value: Value, unit = '') => figure(label, value, unit, orZero)

const beforeAndAfter =
  (of = '') =>
  ({ altBefore, altAfter }: ScanChange): ChangeBody => ({
    cells: [cell(`变更前${of}`, altBefore), cell(`变更后${of}`, altAfter)],
  })

/**
 * The card of an investment that an investor has given up. Despite its name, `afterShareRatio` is the share that the
 * investor owned before.
 */
const withdrawal = ({ entName, afterShareRatio }: ScanChange, look?: Pick<Figure, 'tone'>): ChangeBody => ({
  cells: [{ ...cell('退出对外投资企业', entName), ...look }, cell('退出前持股比例', afterShareRatio)],
})

const noLongerMajor = '不再是该企业的大股东'
const standings: Record<string, string | undefined> = { 0: '股份下降从大股东变为普通', 1: '股份上升从普通变为大股东' }

function investment(change: ScanChange): ChangeBody {
  const { altItem, beforeShareRatio, afterShareRatio, isShareholder } = change
  if (altItem === '撤出对外投资') return withdrawal(change)
  if (altItem === '不再是大股东') return { related: noLongerMajor }
  if (altItem !== '持股比例下降') return {}
  return {
    cells: [cell('变更前持股', beforeShareRatio, '%'), cell('变更后持股', afterShareRatio, '%')],
    related: standings[String(isShareholder)] ?? '',
  }
}

const plain = (title: string) => ({ title, body: beforeAndAfter() })
const pubLocalDate = '2019-05-24'

const table = {
  legalRepresentatChange: plain('法定代表人变更'),
  enterpriseTypeChange: plain('企业类型变更'),
  actualControllChange: plain('实际控制人变更'),
  ultimateBeneChange: plain('最终受益人变更'),
  keyPersonChange: plain('主要人员变更'),
  enterpriseNameChange: plain('企业名称变更'),
  businessScopeChange: plain('经营范围变更'),
  enterpriseAddressChange: plain('企业地址变更'),
  shareholderChange: plain('股东变更'),
  externalInvestChange: { title: '对外投资变更', date: 'altDateTime', body: investment },
  InvestChangeReduction: { title: '对外投资变更', body: beforeAndAfter('持股') },
  InvestChangeWithdraw: {
    title: '对外投资变更',
    body: change => ({ ...withdrawal(change, { tone: 'theme' }), related: noLongerMajor }),
    fixed: { altItem: '其他变更', pubLocalDate, entName: '杭州示例商贸有限公司', afterShareRatio: '4.6919%' },
  },
  busStatuChange: {
    ...plain('经营范围变更'),
    fixed: { altItem: '法定代表人', pubLocalDate, altBefore: '林知远', altAfter: '沈若川' },
  },
} satisfies Record<string, Kind>

export type ChangeKind = keyof typeof table

export const changeKinds: Record<ChangeKind, Kind> = table
