import { navigateTo, pageUrl } from '@/kit/pages'
import { setStore, store, type EnterpriseContext } from '@/store'

/**
 * Short names for the store's keys that tell a page which enterprise it is about, and which kind of record (`selId` and
 * `selName`).
 */
const keys = {
  pid: 'vuex_pid',
  entName: 'vuex_entName',
  logo: 'vuex_entLogo',
  code: 'vuex_entCode',
  industryFirstCode: 'vuex_industryFirstCode',
  projectId: 'vuex_projectId',
  group: 'vuex_group',
  groupId: 'vuex_group_id',
  selId: 'vuex_selId',
  selName: 'vuex_selName',
} as const satisfies Record<string, keyof EnterpriseContext>

export type Enterprise = Record<keyof typeof keys, string>

export const readEnterprise = () =>
  Object.fromEntries(Object.entries(keys).map(([name, key]) => [name, store[key]])) as Enterprise

export const noGroup = { group: '0', groupId: '' }

/**
 * Stores the enterprise that the next page is about. If `given` has a `pid` but no enterprise group, the stored group
 * is removed, because it belongs to the last enterprise.
 */
export function writeEnterprise(given: Partial<Enterprise>) {
  const values = 'pid' in given && !given.group ? { ...given, ...noGroup } : given
  setStore(Object.fromEntries(Object.entries(values).map(([name, value]) => [keys[name as keyof Enterprise], value])))
}

/** An enterprise as the server sends it: a profile's header or a row of a list. */
export interface EnterpriseRecord {
  pid?: string | null
  entName?: string | null
  logo?: string | null
  industryFirstCode?: string | null
  projectId?: string | null
}

/**
 * A person who is named in a record, and the number of this person's enterprises. Records have it in the field
 * `relateEntStatInfo`.
 */
export interface RelatedCount {
  personId?: string | null
  relateEntCount?: number | null
  /** 2 for a natural person. */
  isCompany?: number | null
}

/** Turns an enterprise from the server's answer into the fields that `writeEnterprise` stores. */
export const enterpriseFrom = ({
  pid,
  entName,
  logo,
  industryFirstCode,
  projectId,
}: EnterpriseRecord): Omit<Enterprise, 'selId' | 'selName'> => ({
  pid: pid ?? '',
  entName: entName ?? '',
  logo: logo ?? '',
  code: industryFirstCode ?? '',
  industryFirstCode: industryFirstCode ?? '',
  projectId: projectId ?? '',
  ...noGroup,
})

export function openPhones({ entName: entpName, pid, logo, industryFirstCode }: EnterpriseRecord) {
  void navigateTo(pageUrl('pagesDetail/morePhone/morePhone', { entpName, pid, logo, industryFirstCode }))
}
