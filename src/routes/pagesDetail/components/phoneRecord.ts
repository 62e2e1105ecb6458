import type { Chip } from '@/components/tags/tones'
import type { StatisticBucket } from '@/filter/options'

/** Where a number or an address was found. */
export interface PhoneSource {
  sourceCn: string
  sourceUrl?: string | null
}

/** One telephone number of an enterprise. Marks are 1 where they hold. */
export interface PhoneRecord {
  phone: string
  /** 1 for a mobile number, 2 for a landline. */
  phoneType?: number
  actNum?: number | null
  isRecTag?: number
  /** How many other enterprises have the number. */
  relatedPiedCount?: number | null
  isWechatSame?: number
  /** The kinds of officers who share the contact's surname. */
  sameNameKpList?: { sameNameKp: number }[] | null
  isRisk?: number
  isActive?: number
  isKeyPerson?: number
  isAccountingAgent?: number
  contactPerson?: string | null
  contactPosition?: string | null
  /** A blank stands for none. */
  attributionProvince?: string | null
  attributionCity?: string | null
  operatorName?: string | null
  sourceList?: PhoneSource[] | null
}

// prettier-ignore
const surnames: Record<number, string | undefined> = { 1: '与法人同姓', 2: '与董事同姓', 3: '与监事同姓', 4: '与股东同姓', 9: '与其他高管同姓' }

/** What qualifies a number, in the order of the row. */
export function phoneTags(row: PhoneRecord) {
  const marks: (Chip & { holds?: number })[] = [
    ...(row.sameNameKpList ?? []).map(({ sameNameKp }) => ({
      holds: 1,
      name: surnames[sameNameKp],
      tone: 'warn' as const,
    })),
    { holds: row.isRisk, name: '风险号', tone: 'risk' },
    { holds: row.isActive, name: '活跃号', tone: 'good' },
    { holds: row.isKeyPerson, name: '关键人', tone: 'purple' },
    { holds: row.isAccountingAgent, name: '疑似代记账', tone: 'faint' },
  ]
  return marks.filter(({ holds, name }) => holds === 1 && name)
}

const contactOf = ({ contactPerson, contactPosition }: PhoneRecord) =>
  contactPerson + (contactPosition ? `(${contactPosition})` : '')

/** The lines under a number. Without a contact there is no line for one. */
export function phoneFigures(row: PhoneRecord) {
  const { attributionProvince: province, attributionCity: city, operatorName } = row
  return [
    ...(row.contactPerson ? [{ label: '联系人', text: contactOf(row) }] : []),
    { label: '归属地', text: province?.trim() ? `${province} ${city || '-'}·${operatorName || '-'}` : '-' },
  ]
}

function copiedLine(row: PhoneRecord) {
  const { phone, attributionProvince: province, operatorName } = row
  const contact = row.contactPerson ? `联系人:${contactOf(row)};` : ''
  const region = province?.trim() && operatorName ? `归属地:${province}${operatorName}` : ''
  return `手机: ${phone}; ${contact}${region}`
}

/** The numbers as text, one a line. */
export const copiedPhones = (rows: readonly PhoneRecord[]) => rows.map(copiedLine).join('\n')

/** The options of a menu whose labels are what the page sends. */
export const textBuckets = (texts?: string[] | null): StatisticBucket[] =>
  (texts ?? []).map(text => ({ statisticName: text, statisticValue: text }))
