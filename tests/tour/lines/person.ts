/*
 * Makes the tour's entries for a person's detail and resume pages by passing page addresses and
 * options to `line`. The ids and names come from the server's data, so a query and the texts
 * expected for it speak of the same person.
 */
import { notable } from '../../../server/data/enterprises.ts'
import { representativeOf } from '../../../server/data/parties.ts'
import { everybody } from '../../../server/data/people.ts'
import { line } from '../line'

const { debtor } = notable()
const owing = representativeOf(debtor)!
const [busy] = everybody()
/**
 * Both ids must belong together: the company and the person who represents it. The two
 * `jobAnalysis` entries share this query and differ in the `riskCategory` of their address.
 */
const post = { pid: debtor.pid, personId: owing.personId }

// prettier-ignore
export default [
  line('pagesCheckPersonnel/pagesDetail/detail/detail', { query: { personId: busy.personId }, shows: [busy.name, '自身风险', '查看全部关联企业', '担任法人等'] }),
  line('pagesCheckPersonnel/pagesDetail/detailEmpty', { query: { personName: '<em>张</em>三' }, shows: '人员信息加载失败' }),
  line('pagesCheckPersonnel/resume/resume', { query: { personId: busy.personId, personName: busy.name, industryFirstCode: 'I' }, shows: ['参保人数', /存在连带风险的企业\d+家/] }),
  line('pagesCheckPersonnel/resume/resume', { query: { personId: busy.personId, personName: busy.name, industryFirstCode: 'I' }, taps: ['全部'], shows: '关闭' }),
  line('pagesCheckPersonnel/resume/jobAnalysis?riskCategory=1', { query: post, shows: ['主要职务', '限消令对象'] }),
  line('pagesCheckPersonnel/resume/jobAnalysis?riskCategory=2', { query: post, shows: ['主要职务', '案件身份'] }),
]
