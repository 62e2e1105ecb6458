import type { Route } from '@/kit/pages'

/** 1 if the partner is a supplier, 2 if it is a customer. */
export type CooperationIdentity = 1 | 2

export interface SupplyChainListItem {
  /** Empty if the partner has no profile. */
  cooperateEntPid?: string | null
  cooperateEntName?: string | null
  imgUrl?: string | null
  industryFirstCode?: string | null
  percentage?: string | null
  /** In 10,000 yuan. */
  tradeAmount?: string | number | null
  publishDate?: string | null
  linkType?: string | null
  affiliated?: string | null
}

interface Side {
  count: string
  /** The verb at the beginning of two labels, such as "采购" in "采购占比" (share) and "采购金额" (amount). */
  verb: string
  /** The text of the link to all trades with a partner. */
  link: string
  /** The page with all trades with a partner. */
  page: Route
  title: string
  /** The parameter for the partner's id in the page's address. */
  query: string
}

export const sides: Record<CooperationIdentity, Side> = {
  1: {
    count: '条供应商信息',
    verb: '采购',
    link: '查看全部采购数据',
    page: 'pagesBussiness/allProcure/allProcure',
    title: '全部采购数据',
    query: 'cooperateEntPid',
  },
  2: {
    count: '条客户信息',
    verb: '销售',
    link: '查看全部交易数据',
    page: 'pagesBussiness/allTransaction/allTransaction',
    title: '全部销售数据',
    query: 'id',
  },
}
