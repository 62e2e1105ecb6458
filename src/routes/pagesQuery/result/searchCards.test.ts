/*
 * Checks the cards that `searchCard` builds from hits of the risk search. `navigateTo` is replaced
 * by a spy, so a test opens a card or a party and then reads the addresses that would have been
 * visited. The hits are deliberately sparse, because a card has to cope with missing fields. Kinds
 * without a page for a single record also write the enterprise to the store, so that test reads
 * the store as well.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { readEnterprise, writeEnterprise } from '@/common/subject/enterprise'
import { navigateTo } from '@/kit/pages'
import { searchCard } from './searchCards'

// Only `navigateTo` is replaced. The other exports of the module stay real for the code under
// test.
vi.mock('@/kit/pages', async original => ({ ...(await original<object>()), navigateTo: vi.fn() }))
// The spy is shared by all tests here, and `opened` reads every recorded call. Without the reset,
// a test would also see the addresses of earlier tests.
beforeEach(() => void vi.mocked(navigateTo).mockClear())

const opened = () => vi.mocked(navigateTo).mock.calls.map(([url]) => url)

// prettier-ignore
test.each(Object.entries({
  0: 'pagesLaw/judgmentDocuments', 1: 'pagesLaw/executor', 2: 'pagesLaw/dishonestExecutor', 3: 'pagesLaw/courtAnnouncement',
  4: 'pagesLaw/judicialAuction', 5: 'pagesLaw/opencourt', 7: 'pagesLaw/restrictHighconsumption', 10: 'pagesLaw/filingInformation',
  11: 'pagesLaw/deliveryAnnouncement', 21: 'pagesOperate/taxationDetails', 23: 'pagesLaw/finalCase', 37: 'pagesOperate/taxArrearsDetilas',
  91: 'pagesLaw/equityfreeze', 141: 'pagesOperate/simpleDetails', 151: 'pagesOperate/movablesDetails', 171: 'pagesOperate/stockDetails',
  361: 'pagesBussiness/spotCheck', 381: 'pagesOperate/punishDetails',
}))('a search result of type %s has a card even without values, and opens %s', (riskType, folder) => {
  // `Object.entries` turns the keys into strings, so the type has to become a number again.
  const card = searchCard({ riskType: Number(riskType), id: 'r1' })
  expect([card.title, card.noArrow]).toEqual(['-', false])
  expect(JSON.stringify(card.lines.map(({ text }) => text))).not.toMatch(/null|undefined/)
  card.open!()
  expect(opened()).toEqual([expect.stringMatching(new RegExp(`^/${folder}/\\w+\\?id=r1(&isCompany=1)?&pageType=1$`))])
})

test.each([
  [13, '/pagesOperate/operateRisk/operateRisk?sel=7', '312', '清算信息'],
  [22, '/pagesOperate/operateRisk/operateRisk?sel=6', '305', '严重违法'],
  [39, '/pagesOperate/operateRisk/operateRisk?sel=4', '304', '经营异常'],
  [311, '/pagesBussiness/bussinessInfo/bussinessInfo?sel=1', '410', '抽查检查'],
])('a search result of type %i opens %s without the data of an earlier enterprise', (riskType, url, selId, selName) => {
  // These values must not survive: a new enterprise without logo, code or project has to empty
  // them.
  writeEnterprise({ logo: 'old.png', code: 'C', projectId: '7' })
  // This hit has no `searchPid`, so the tap does nothing. That is why one address is expected
  // after two taps.
  searchCard({ riskType, caseName: '无主' }).open!()
  searchCard({ riskType, caseName: '<em>星河</em>公司', searchPid: ['p1', 'p2'] }).open!()
  expect(opened()).toEqual([url])
  expect(readEnterprise()).toMatchObject({
    pid: 'p1',
    entName: '星河公司',
    logo: '',
    code: '',
    projectId: '',
    selId,
    selName,
  })
})

// prettier-ignore
test.each<[riskType: number, hit: object, label: string, text: string]>([
  [0, { litigationType: 0 }, '案件类型', '其他'],
  [0, { litigationType: 10 }, '案件类型', ''],
  [4, {}, '处置单位', ''],
  [4, { startDateTime: '2025-01-02' }, '拍卖时间', '2025-01-02 至 -止'],
  [23, { unPerFormPartBl: 0 }, '未履行金额（元）', '0'],
  [171, { impAmBl: 0 }, '出质股权数额', '0元'],
  [91, {}, '被执行人持有股权、其他投资权益数额', '-万元人民币'],
  [171, { status: 3 }, '状态', '其他'],
  [361, {}, '被抽查企业名称', '-'],
  [361, { associatedSubject: [] }, '被抽查企业名称', ''],
])('a search result of type %i with %j shows "%s" as "%s"', (riskType, hit, label, text) => {
  // A label is looked up by its exact text, and the first line that has it counts.
  expect(searchCard({ riskType, ...hit }).lines.find(line => line.label === label)?.text).toBe(text)
})

// Only the mark 2 leads to a person. The mark 0 and a missing mark lead to an enterprise, and the
// party without a `pid` opens nothing.
test('a party opens as a person only if the server marks it as one', () => {
  const partiesEpEntEntities = [
    { pid: 'a', isCompany: 2 },
    { pid: 'b', isCompany: 0 },
    { pid: 'c' },
    { entName: '无页' },
  ]
  // The first line is the filing date, so it is skipped.
  const [, { parties }] = searchCard({ riskType: 10, partiesEntityList: [{ partiesEpEntEntities }] }).lines
  for (const { link } of parties!.groups[0].names) link?.()
  expect(opened().map(url => url.split('?')[1])).toEqual(['personId=a', 'pid=b', 'pid=c'])
})
