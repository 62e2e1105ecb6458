import type { Chip } from '@/components/tags/tones'
import type { StatisticBucket } from '@/filter/options'

/** A source from which a telephone number or e-mail address comes. */
export interface PhoneSource {
  sourceCn: string
  sourceUrl?: string | null
}

/** A telephone number of an enterprise. Fields such as `isRisk` are 1 if they apply. */
export interface PhoneRecord {
  phone: string
  /** 1 for a mobile number, 2 for a landline. */
  phoneType?: number
  actNum?: number | null
  isRecTag?: number
  /** How many other enterprises have the number. */
  relatedPiedCount?: number | null
  isWechatSame?: number
  /**
   * Officers and shareholders with the same surname as the contact person of this number. `sameNameKp` is the code of
   * their role, such as 2 for a director.
   */
  sameNameKpList?: { sameNameKp: number }[] | null
  isRisk?: number
  isActive?: number
  isKeyPerson?: number
  isAccountingAgent?: number
  contactPerson?: string | null
  contactPosition?: string | null
  /** The province of the number; may be blank. */
  attributionProvince?: string | null
  attributionCity?: string | null
  operatorName?: string | null
  sourceList?: PhoneSource[] | null
}

// prettier-ignore
const surnames: Record<number, string | undefined> = { 1: '与法人同姓', 2: '与董事同姓', 3: '与监事同姓', 4: '与股东同姓', 9: '与其他高管同姓' }

/** The tags of a number, in their order in the row. */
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
  return marks.filter(({ holds, name }) => Number(holds) === 1 && name)
}

const contactOf = ({ contactPerson, contactPosition }: PhoneRecord) =>
  contactPerson + (contactPosition ? `(${contactPosition})` : '')

/** The lines below a telephone number. The line "联系人" is left out if the number has no contact person. */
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

export const copiedPhones = (rows: readonly PhoneRecord[]) => rows.map(copiedLine).join('\n')

/** Options whose label is also the value that is sent. */
export const textBuckets = (texts?: string[] | null): StatisticBucket[] =>
  (texts ?? []).map(text => ({ statisticName: text, statisticValue: text }))
