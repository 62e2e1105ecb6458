/*
 * Makes the tour's entries for the tabs of a company's basic information and for the pages behind
 * them. Some queries and expected texts are async functions that ask the API, so they follow its
 * data. Fixed numbers such as "对外投资 76" have to be changed together with the data.
 */
import { sharesHeldBy } from '../../../server/data/shares.ts'
import { answer, boss, firstRow, full, line } from '../line'

/**
 * Also the `from` of two chain entries, which start at a tab and name the link to tap. The equity
 * chain has a second entry that gives its query directly.
 */
const basic = 'pagesBasic/basicInfo/basicInfo'
const business = '/vqr/api/v1/business'
/** Its largest beneficiary has a post in it, unlike that of `full`. */
const subsidiary = sharesHeldBy(full)[1].enterprise
/**
 * Asks anew at each call. The entry for the recruitment page needs only the row's `id` and adds
 * the company's `pid` itself.
 */
const job = () => firstRow('/vqr/manage/info/selectRecruitInfoList')

// prettier-ignore
export default [
  line(`${basic}?sel=0`, { shows: [full.creditCode, '分支机构 26'] }),
  line(`${basic}?sel=0&selIndex=1`, { shows: '历史地址' }),
  line(`${basic}?sel=1`),
  line(`${basic}?sel=1&selIndex=1`),
  line(`${basic}?sel=2`),
  line(`${basic}?sel=2`, { taps: [/^历史主要人员/] }),
  line(`${basic}?sel=3`, { shows: ['对外投资 76', '共76条'] }),
  line(`${basic}?sel=3&selIndex=1`),
  line(`${basic}?sel=4`),
  line(`${basic}?sel=5`),
  line(`${basic}?sel=6`),
  line(`${basic}?sel=7`, { about: subsidiary, shows: '执行董事' }),
  line(`${basic}?sel=8`),
  line(`${basic}?sel=9`),
  line(`${basic}?sel=10`),
  line(`${basic}?sel=11`),
  line(`${basic}?sel=12`),
  line(`${basic}?sel=14`),
  line(`${basic}?sel=15`, { shows: boss.name }),
  line(`${basic}?sel=15&selIndex=1`),
  line('pagesBasic/equityChain/equityChain', { query: { pid: full.pid, item: { invName: boss.name, invPid: '' } }, shows: /\d%/ }),
  line('pagesBasic/equityChain/equityChain', { as: 'key person', from: `${basic}?sel=2`, taps: ['股权链'], shows: ['主要人员', /\d%/] }),
  line('pagesBasic/inverChain/inverChain', { from: `${basic}?sel=11`, taps: ['投资链'], shows: /\d%/ }),
  line('pagesBasic/insured/insured', { shows: async () => (await answer('GET', `${business}/insureStatsList`))[0].year }),
  line('pagesBasic/joinShareHoldInfo/joinShareholderInfo', { query: async () => ({ entName: full.name, item: await firstRow(`${business}/associateShareholderList`) }) }),
  line('pagesBasic/recruititDetail/recruititDetail', { query: async () => ({ id: (await job()).id, pid: full.pid }), shows: '岗位职责' }),
]
