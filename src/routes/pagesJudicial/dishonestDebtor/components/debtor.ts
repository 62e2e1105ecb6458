import dayjs from 'dayjs'
import { orZero } from '@/components/records/figure'
import { useAnswer } from '@/components/records/useAnswer'
import type { EnterpriseRecord } from '@/common/subject/enterprise'
import type { EnterpriseTag } from '@/components/tags/enterpriseTags'
import { navigateTo, pageUrl } from '@/kit/pages'

/** An enterprise on the list of dishonest debtors (失信被执行人). */
export interface Debtor extends EnterpriseRecord {
  provinceName?: string | null
  uncid?: string | null
  tags?: EnterpriseTag[] | null
}

export const caveat = 'Veqora仅根据您输入的条件做模糊匹配查询，建议您跟当事人或司法机关做进一步确认'

export const useHotDebtors = () =>
  useAnswer<{ name: string; pid: string }[]>({ path: '/user/api/v1/user/hotSearch', data: { type: 6 } })

export function openDebtor(pid?: string | null) {
  if (pid) void navigateTo(pageUrl('pagesJudicial/dishonestDebtor/detail', { pid }))
}

export const formerNamesOf = ({ tags }: Debtor) =>
  (tags?.[0]?.historyTagEntityList ?? []).filter(({ historyName }) => historyName)

/** Puts "<em>" around each character of `text` that also occurs in the keyword. */
export function markCharacters(text: string, keyword: string) {
  const wanted = new Set(keyword)
  return Array.from(text, character => (wanted.has(character) ? `<em>${character}</em>` : character)).join('')
}

/** Returns the day of a time, such as "2024-05-01". The server sends the time either in milliseconds or as a date. */
export function dayOf(moment?: string | number | null) {
  const day = dayjs(/^\d+$/.test(String(moment)) ? Number(moment) : moment)
  return !orZero(moment) && day.isValid() ? day.format('YYYY-MM-DD') : ''
}
