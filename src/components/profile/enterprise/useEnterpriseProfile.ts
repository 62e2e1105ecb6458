import { shallowReactive } from 'vue'
import { ask, type PageResult } from '@/common/api/request'
import { askGroups, type DimensionGroup } from '@/components/dimensions/groups'
import { usePagedList } from '@/components/records/usePagedList'
import { useProfile, type Fill } from '../useProfile'
import type {
  EnterpriseEmail,
  EnterpriseHeader,
  Invoice,
  KeyPerson,
  NewsRow,
  RiskCounts,
  Shareholder,
  SubsidyStat,
  WechatAccount,
} from './records'

async function dataOf<Data>(path: string, fields: object, method?: string) {
  const answer = await ask<Data | null>(path, fields, method)
  return answer.ok ? answer.data : undefined
}

/** Everything that an enterprise's profile shows, each part as of its latest answer. A page that draws the same charts for all says `asksCharts` false. */
export function useEnterpriseProfile(pid: string, { asksCharts = true } = {}) {
  const sections = shallowReactive({
    branch: [] as DimensionGroup[],
    risks: {} as RiskCounts,
    shareholders: {} as PageResult<Shareholder>,
    personnel: {} as PageResult<KeyPerson>,
    graphs: [] as { code: string; name: string }[],
    entView: 0 as number | string,
    updateTime: '',
    newList: [] as NewsRow[],
    subsidyStat: {} as SubsidyStat,
    invoiceDetail: {} as Invoice,
  })
  const emails = usePagedList<EnterpriseEmail>(() => ({ path: '/vqr/api/v1/business/getEmailInfo', data: { pid } }))
  const accounts = usePagedList<WechatAccount>(() => ({
    path: '/vqr/api/v1/datalist/getWechatAccountInfoList',
    data: { pid },
  }))

  const record = <Data>(path: string) => dataOf<Data>(path, { pid })
  const firstPage = <Row>(path: string, more?: object) =>
    dataOf<PageResult<Row>>(path, { ...more, pageCurrent: 1, pageSize: 10, pid }, 'POST')

  /** In the order of their sight, because a browser sends only six questions at a time. */
  async function loadSections(fill: Fill, details: Promise<unknown>) {
    const unsorted = { sort: '', sortField: '', startRow: 0 }
    void fill(askGroups(pid), groups => {
      sections.branch = groups
    })
    void fill(record<RiskCounts>('/vqr/api/v1/riskScanning/getRiskNumInfo'), counts => {
      sections.risks = counts
    })
    void fill(firstPage<Shareholder>('/vqr/api/v1/business/shareholderList', { contact: '', ...unsorted }), page => {
      sections.shareholders = page
    })
    void fill(firstPage<KeyPerson>('/vqr/api/v1/business/personList', unsorted), page => {
      sections.personnel = page
    })
    if (asksCharts)
      void fill(record<typeof sections.graphs>('/user/statistic/getGraphTab'), graphs => {
        sections.graphs = graphs
      })
    void fill(record<{ entView?: number }>('/vqr/api/v1/business/getEntAccessTrendList'), ({ entView }) => {
      sections.entView = entView ?? 0
    })
    void fill(record<string>('/vqr/api/v1/business/getUpdateTime'), time => {
      sections.updateTime = time
    })
    void emails.refresh()
    void accounts.refresh()
    void import('./later')

    await details
    void fill(firstPage<NewsRow>('/vqr/api/v1/development/getSoNewsInfo'), ({ list }) => {
      if (list) sections.newList = list
    })
    void fill(
      dataOf<SubsidyStat>(`/vqr/policy/selectPolicySubsidyStat?pid=${encodeURIComponent(pid)}`, {}, 'POST'),
      stat => {
        sections.subsidyStat = stat
      },
    )
    void fill(record<Invoice>('/vqr/api/v1/business/invoice'), invoice => {
      sections.invoiceDetail = invoice
    })
    // The server counts these two; nobody reads their answers.
    void record('/vqr/api/v1/business/getEmailAndPhone')
    void dataOf('/vqr/api/v1/group/getGroupStatistic', { pid }, 'POST')
  }

  const profile = useProfile<EnterpriseHeader>(
    { pid },
    { quota: '/vqr/api/v1/business/checkApiNum', details: '/vqr/api/v1/business/header' },
    loadSections,
  )
  return { profile, sections, emails, accounts }
}

export type EnterpriseProfile = ReturnType<typeof useEnterpriseProfile>
