import { figure, isMissing, type Figure } from '@/components/records/figure'
import { sameValue } from '@/filter/options'

/** A kind of business that a telecom licence allows. */
export interface TelecomCertItem {
  opCategory?: string | null
  certScope?: string | null
  /** 0 if the licence no longer allows this kind of business. */
  validStatusType?: number | string | null
}

function validity(status: TelecomCertItem['validStatusType']): Figure {
  if (isMissing(status)) return figure('是否有效', null)
  return sameValue(status, 0)
    ? { label: '是否有效', text: '无效', tone: 'risk' }
    : { label: '是否有效', text: '有效', tone: 'good' }
}

export const itemLines = ({ opCategory, certScope, validStatusType }: TelecomCertItem): Figure[] => [
  figure('业务种类', opCategory),
  figure('覆盖范围', certScope),
  validity(validStatusType),
]

const digits = ['', '一', '二', '三', '四', '五', '六', '七', '八', '九']

/** The Chinese numeral of 1 to 99; a greater number stays in digits. */
function turnNumToText(number: number) {
  if (number > 99) return String(number)
  const tens = Math.floor(number / 10)
  return (tens > 1 ? digits[tens] : '') + (tens ? '十' : '') + digits[number % 10]
}

/** The heading for a kind of business that a licence allows, by its place in the list: "01 第一类" for the first. */
export const categoryHeading = (position: number) =>
  `${String(position).padStart(2, '0')} 第${turnNumToText(position)}类`
