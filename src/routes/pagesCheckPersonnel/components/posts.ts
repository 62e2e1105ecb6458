import { figure, orZero, type Figure, type Value } from '@/components/records/figure'
import type { PersonEnterpriseRow } from './personEnterprise'

/** A position or a share that a person has in an enterprise. */
export interface PostRecord {
  /** 1 for a role such as legal representative, 2 for a share, 9 for a position such as manager. */
  positionType?: number | string | null
  position?: string | null
  shareRatio?: Value
  invSubConAm?: Value
  invSubConDate?: Value
  /** 0 or empty if unknown. */
  startTime?: Value
  endTime?: Value
}

/**
 * Whether a row shows the person's share. Current positions show it for a registered shareholder, past positions for a
 * former shareholder.
 */
export const tellsShare = ({ isRegShareholder }: PersonEnterpriseRow, past: boolean) =>
  Number(isRegShareholder) === (past ? 2 : 1)

function periodOf({ startTime, endTime }: PostRecord, past: boolean) {
  // A past position has ended, even if its end date is unknown.
  if (past && orZero(endTime)) return orZero(startTime) ? '-' : `${startTime}至-`
  if (orZero(startTime)) return orZero(endTime) ? '截止至今' : `截止${endTime}`
  return orZero(endTime) ? `${startTime}至今` : `${startTime}-${endTime}`
}

function shareFigures(share: PostRecord, past: boolean) {
  const subscription = [figure('认缴出资额', share.invSubConAm), figure('认缴出资日期', share.invSubConDate)]
  return [
    figure('持股比例', share.shareRatio, '%', ratio => !(Number(ratio) > 0)),
    ...(past ? [] : subscription),
    figure('持股起止时间', periodOf(share, past)),
  ]
}

/**
 * The lines of `PostPopup`: the person's shares, "担任" with roles such as legal representative, and "任职" with positions
 * such as manager. A share is listed twice: with its details, and again under "任职".
 */
export function postFigures(records: PostRecord[], past: boolean): Figure[] {
  const ofKind = (...kinds: number[]) => records.filter(({ positionType }) => kinds.includes(Number(positionType)))
  const listed = (label: string, posts: PostRecord[]) => ({
    label,
    text: posts.map(post => `${post.position || '职务未知'}(${periodOf(post, past)})`).join('\n'),
  })
  return [
    ...ofKind(2).flatMap(share => shareFigures(share, past)),
    listed('担任', ofKind(1)),
    listed('任职', ofKind(2, 9)),
  ]
    .filter(({ text }) => text)
    .map(({ label, text }) => ({ label: past ? `历史${label}` : label, text }))
}
