/*
 * Declares the requests of an enterprise's profile and decides when each is sent. `useProfile`
 * checks the quota first, then asks for the main record and calls `loadSections` while that record
 * is still on its way. `loadSections` sends most requests at once and keeps a few back until the
 * main record has been answered. The caller gets the profile, its sections and the two paged lists
 * as one object.
 */
import { send, type PageResult } from '@/common/api/request'
import type { Invoice } from '@/common/text/invoice'
import type { WechatAccount } from '@/components/intellect/wechat'
import { useGroups } from '@/components/dimensions/groups'
import { inOrder } from '@/components/waiting/inOrder'
import { unsorted } from '@/components/records/question'
import { useAnswer } from '@/components/records/useAnswer'
import { usePagedList } from '@/components/records/usePagedList'
import { afterPaint } from '@/kit/paint'
import { useProfile } from '../useProfile'
import type {
  EnterpriseEmail,
  EnterpriseHeader,
  KeyPerson,
  NewsRow,
  RiskCounts,
  Shareholder,
  SubsidyStat,
} from './records'

/**
 * All data of an enterprise's profile. A page that links to the same charts for every enterprise sets `asksCharts` to
 * false, so that the list of charts isn't requested.
 */
export function useEnterpriseProfile(pid: string, { asksCharts = true } = {}) {
  // The helpers `record`, `posted` and `firstPage` only declare a request. Being lazy, it's sent
  // when `loadSections` calls `load`, so nothing is asked before the quota check has succeeded.
  const record = <Data>(path: string) => useAnswer<Data>({ path, data: { pid } }, { lazy: true })
  const posted = <Data>(path: string, data: object) => useAnswer<Data>({ path, data, method: 'POST' }, { lazy: true })
  const firstPage = <Row>(path: string, more?: object) =>
    posted<PageResult<Row>>(path, { ...more, pageCurrent: 1, pageSize: 10, pid })

  /** The requests that are sent first: a browser sends only six at a time, so the later ones have to wait. */
  const early = {
    groups: useGroups(pid),
    risks: record<RiskCounts>('/vqr/api/v1/riskScanning/getRiskNumInfo'),
    shareholders: firstPage<Shareholder>('/vqr/api/v1/business/shareholderList', { contact: '', ...unsorted }),
    personnel: firstPage<KeyPerson>('/vqr/api/v1/business/personList', unsorted),
    charts: useAnswer<{ code: string; name: string }[]>(
      asksCharts && { path: '/user/statistic/getGraphTab', data: { pid } },
      { lazy: true },
    ),
    views: record<{ entView?: number | null }>('/vqr/api/v1/business/getEntAccessTrendList'),
    updateTime: record<string>('/vqr/api/v1/business/getUpdateTime'),
  }
  // Here the pid is part of the address and the body is empty. It has to be encoded by hand, or a
  // character such as "&" would cut it short.
  const subsidies = posted<SubsidyStat>(`/vqr/policy/selectPolicySubsidyStat?pid=${encodeURIComponent(pid)}`, {})
  const news = firstPage<NewsRow>('/vqr/api/v1/development/getSoNewsInfo')
  const invoice = record<Invoice>('/vqr/api/v1/business/invoice')
  const emails = usePagedList<EnterpriseEmail>(() => ({ path: '/vqr/api/v1/business/getEmailInfo', data: { pid } }))
  const accounts = usePagedList<WechatAccount>(() => ({
    path: '/vqr/api/v1/datalist/getWechatAccountInfoList',
    data: { pid },
  }))

  // The order of the calls sets the order of the requests: first the entries of `early` as they
  // are written there, then the lists, the subsidies and the news. None of them is awaited, so a
  // slow section doesn't hold up the others.
  async function loadSections(detailed: Promise<boolean>) {
    for (const section of Object.values(early)) void section.load()
    void emails.refresh()
    void accounts.refresh()
    void subsidies.load()
    void news.load()

    // A main record that was refused still gives true here. Only a closed page or a newer load
    // gives false, and then the requests below aren't sent.
    if (!(await detailed)) return
    await afterPaint()
    void invoice.load()
    // The server only counts these two requests. Their answers aren't used, and a failure isn't shown.
    void send('/vqr/api/v1/business/getEmailAndPhone', { pid })
    void send('/vqr/api/v1/group/getGroupStatistic', { pid }, 'POST')
  }

  // `loadSections` runs again after each successful quota check, so a retry or a reload asks for
  // the sections anew together with the main record.
  const profile = useProfile<EnterpriseHeader>(
    { pid },
    { quota: '/vqr/api/v1/business/checkApiNum', details: '/vqr/api/v1/business/header' },
    loadSections,
  )
  // The order given to `inOrder` below isn't that of the requests: `groups` is first in `early`
  // but last there. `views`, `updateTime` and `invoice` are passed on without it.
  const { groups, risks, shareholders, personnel, charts, views, updateTime } = early
  const sections = {
    ...inOrder({ shareholders, personnel, charts, risks, subsidies, news, groups }),
    views,
    updateTime,
    invoice,
  }
  return { profile, sections, emails, accounts }
}

export type EnterpriseProfile = ReturnType<typeof useEnterpriseProfile>
