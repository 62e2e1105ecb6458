// The cards of past records in the risk scan. Elsewhere in the app, some cards for the same records have more lines.
import type { CardOf } from '@/components/records/card'
import { amountOrZero, folded, inRed, line } from '@/components/records/lines'
import { caseTitle } from '@/components/risks/caseNumber'
import { listCard, type ListRecord } from '@/components/risks/listCards'
import { penaltyCard, readable } from '@/components/risks/regulatoryCards'

export const pastCards = {
  // Takes lines and tap from the usual list card, but puts the number of the enforcement in the
  // title.
  equityfreeze(row, subject) {
    const { lines, open } = listCard('equityfreeze', row, subject)
    // Relies on the order in `listCard`: the debtor first, then the frozen amount. Another order
    // there would unlink and redden the wrong lines.
    const [debtor, frozen, ...rest] = lines
    return {
      ...caseTitle(row.executeNo, subject.id),
      lines: [{ ...debtor, link: undefined }, inRed(frozen), ...rest],
      open,
    }
  },

  // Shows the removal from the list, not the entry, and has no `open`.
  seriousLllegality: row => ({
    title: '移出严重违法失信企业名单',
    badge: { name: '移出', tone: 'good' },
    lines: [
      folded('移出原因', row.removeSpeReason),
      line('作出决定机关(移出)', row.removeDecOrg),
      line('移出日期', row.removeAbnTime),
    ],
  }),

  businessAnomaly: row => ({
    title: row.annoName || '-',
    lines: [
      folded('列入原因', row.speReason),
      line('作出决定机关（列入）', row.decOrg),
      line('列入日期', row.abnormalDate),
    ],
  }),

  // `open` follows the spread, so it replaces any that the penalty card brings.
  administrativePenalty: (row, subject) => ({
    ...readable(penaltyCard(row, inRed(amountOrZero('处罚金额(元)', row.forfeit)))),
    open: listCard('administrativePenalty', row, subject).open,
  }),
} satisfies Record<string, CardOf<ListRecord>>

/**
 * `satisfies` keeps the exact keys, so this is a union of the four names.
 */
export type PastKind = keyof typeof pastCards
