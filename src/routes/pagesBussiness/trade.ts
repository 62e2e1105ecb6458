import type { Route } from '@/kit/pages'

/** 1 the partner is a supplier, 2 a customer. */
export type CooperationIdentity = 1 | 2

export interface SupplyChainListItem {
  /** Empty when the partner has no profile. */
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
  /** Begins the labels of share and amount. */
  verb: string
  /** The link to all records with a partner, their page, its title, and the name of the partner's id in its address. */
  link: string
  page: Route
  title: string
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
