import { placeOf } from '@/components/enterprise/listItem'
import type { PagedList } from '@/components/records/usePagedList'
import { openMap } from '@/kit/device/map'
import type { WechatAccount } from '@/components/intellect/wechat'
import type { EnterpriseEmail, EnterpriseHeader } from '../records'

/** What the contacts of a profile are read from. */
export interface ContactsSource {
  header: EnterpriseHeader
  emails: PagedList<EnterpriseEmail>
  accounts: PagedList<WechatAccount>
}

export const upTo99 = (count: number) => (count > 99 ? '99+' : String(count))

/** While the list is on its way, the header tells how many addresses there are. A refused list has none to show. */
export function emailCountOf({ header, emails }: ContactsSource) {
  if (emails.pages.length) return emails.total ?? emails.rows.length
  return (!emails.failed && header.emailList && header.entEmailSize) || 0
}

const lines = (texts: (string | null | undefined)[]) => texts.filter(Boolean).join('\n')

/** The tabs of the contacts, each with what is copied from it. One without `holds` can't be chosen. */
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

/** Where an address was found: a year stands for the annual report of that year. */
export const emailSource = (source: string) => (source === '招标信息' ? source : `${source}年报`)

/** Shows the enterprise on the map. Without a position nothing happens. */
export function openAddress({ entName, address, lat, lon }: EnterpriseHeader) {
  const place = placeOf({
    entNameNormal: entName,
    address: address ?? '',
    geoPointEntity: { lat: lat ?? '', lon: lon ?? '' },
  })
  if (place) void openMap(place)
}
