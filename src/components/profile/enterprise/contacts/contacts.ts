import { placeOf } from '@/components/enterprise/listItem'
import type { PagedList } from '@/components/records/usePagedList'
import { openMap } from '@/kit/device/map'
import type { WechatAccount } from '@/components/intellect/wechat'
import type { EnterpriseEmail, EnterpriseHeader } from '../records'

/** The server's answers from which the contacts of an enterprise are taken. */
export interface ContactsSource {
  header: EnterpriseHeader
  emails: PagedList<EnterpriseEmail>
  accounts: PagedList<WechatAccount>
}

export const upTo99 = (count: number) => (count > 99 ? '99+' : String(count))

/**
 * The number of e-mail addresses. While the list of addresses is loading, the number comes from the enterprise's main
 * record. If loading the list has failed, the number is 0.
 */
export function emailCountOf({ header, emails }: ContactsSource) {
  if (emails.pages.length) return emails.total ?? emails.rows.length
  return (!emails.failed && header.emailList && Number(header.entEmailSize)) || 0
}

const lines = (texts: (string | null | undefined)[]) => texts.filter(Boolean).join('\n')

/** The tabs of the contacts. `text` is what the user can copy; a tab with `holds` false is disabled. */
export function contactTabs(source: ContactsSource) {
  const {
    header: { officialWebsite, address },
    emails,
    accounts,
  } = source
  const emailCount = emailCountOf(source)
  return [
    { name: '官网', holds: Boolean(officialWebsite), text: officialWebsite },
    { name: '邮箱', count: emailCount, holds: emailCount > 0, text: lines(emails.rows.map(({ email }) => email)) },
    { name: '地址', holds: Boolean(address), text: address },
    {
      name: '公众号',
      count: accounts.total ?? accounts.rows.length,
      holds: (accounts.total ?? accounts.rows.length) > 0,
      text: lines(accounts.rows.map(({ wechatName }) => wechatName)),
    },
  ]
}

/**
 * The text for the source of an e-mail address. If `source` is a year, the source is the annual report of that year.
 */
export const emailSource = (source: string) => (source === '招标信息' ? source : `${source}年报`)

export function openAddress({ entName, address, lat, lon }: EnterpriseHeader) {
  const place = placeOf({
    entNameNormal: entName,
    address: address ?? '',
    geoPointEntity: { lat: lat ?? '', lon: lon ?? '' },
  })
  if (place) void openMap(place)
}
