/*
 * Builds the card for a certificate, with a coloured status badge and a tap that opens the
 * certificate's page by `id`. The tone comes from `statusTone` unless the caller passes its own.
 */
import type { Card } from '@/components/records/card'
import { figure } from '@/components/records/figure'
import type { Tone } from '@/components/tags/tones'
import { navigateTo, pageUrl } from '@/kit/pages'

export interface CertificateListItem {
  id: string
  certName?: string | null
  certStatus?: string | null
  certNo?: string | null
  issueParty?: string | null
  issueDate?: string | null
  validTo?: string | null
}

/**
 * Matches whole strings only, so a missing or unknown status gets the neutral "faint".
 */
export function statusTone(status: unknown): Tone {
  if (['撤销', '失效', '注销'].includes(status as string)) return 'risk'
  return status === '正常' || status === '有效' ? 'good' : 'faint'
}

/** The card of a certificate. `none` is the text for a missing value. */
export function certificateCard(row: CertificateListItem, tone = statusTone(row.certStatus), none = '-'): Card {
  // Passes `none` on to `figure`, so that the lines and the title use the same text for missing
  // values.
  const line = (label: string, value?: string | null) => figure(label, value, '', undefined, none)
  return {
    title: row.certName || none,
    badge: { name: row.certStatus, tone },
    lines: [
      line('证书名称', row.certName),
      line('证书编号', row.certNo),
      line('发证机构', row.issueParty),
      line('颁证日期', row.issueDate),
      line('到期日期', row.validTo),
    ],
    open: () => navigateTo(pageUrl('pagesBussiness/qualificateCertificate/qualificateCertificate', { id: row.id })),
  }
}
