/*
 * Checks what `bodyOf` makes of hand-written events: the texts on the card, the page that a tap on
 * the card opens and the page that a single line opens. `textOf` flattens a card into one string,
 * so that a table row can state the whole card. `addressAfter` runs a tap while `navigateTo` is
 * mocked and returns the address that it was called with. The events build on `firm` and `human`,
 * because many cards take other fields for a person than for an enterprise.
 */
import { expect, test, vi } from 'vitest'
import { dynamicTypes } from '../../../server/data/dynamics.ts'
import type { Figure } from '@/components/records/figure'
import { readAddress } from '@/kit/address'
import { navigateTo } from '@/kit/pages'
import type { RiskDynamic } from './dynamic'
import { bodyOf, type BodyPart } from './dynamicCards'

// Only `navigateTo` is replaced. `pageUrl` stays real, so the tests see the addresses that the
// cards really build.
vi.mock('@/kit/pages', async original => ({ ...(await original<object>()), navigateTo: vi.fn() }))

const firm = { isCompany: 1, pid: 'E', detailId: 7 }
/**
 * The empty `pid` makes a mix-up visible: an address with `pid=P` can only have come from
 * `personId`.
 */
const human = { isCompany: 2, pid: '', personId: 'P', personName: '张三', detailId: 7 }

/**
 * Names win over the text. A group with no role gets no prefix, but an empty role still gives a
 * dash, so `unknownRole` reads "-丙".
 */
const valueOf = ({ text, parties }: Figure) =>
  parties?.groups.map(({ role, names }) => (role === undefined ? '' : `${role}-`) + names.map(({ name }) => name)) ??
  text

function textOf(part: BodyPart) {
  if (typeof part === 'string') return part
  if (Array.isArray(part)) return part.map(line => `${line.label}:${valueOf(line)}`).join(' ')
  // The brackets separate the event's values from the fixed words, and a missing value shows as
  // "[]".
  return `${part.lead}[${part.before ?? ''}]${part.verb}[${part.after ?? ''}]`
}

const changed = { altBefore: '旧', altAfter: '新' }
/**
 * Two different numbers reveal which field a card has read: type 1003 shows "乙号" for an enterprise
 * and "甲号" for a person.
 */
const numbers = { referenceNo: '甲号', caseName: '乙号' }
const sued = [{ partyTypeCode: '201', partiesEpEntEntities: [{ entName: '甲' }, { entName: '乙' }] }]
/**
 * The code is a number here and a string in `sued`. It yields an empty role, whereas "201" yields
 * "被告".
 */
const unknownRole = [{ partyTypeCode: 223, partiesEpEntEntities: [{ entName: '丙' }] }]

// prettier-ignore
test.each<[number | string, RiskDynamic, string]>([
  [1002, { ...firm, ...numbers, illegalAction: '企', enfSituation: '人' }, '案号:甲号 履行情况:- 失信行为:企 发布日期:-'],
  ['1002', { ...human, illegalAction: '企', enfSituation: '人' }, '案号:- 履行情况:- 失信行为:人 发布日期:-'],
  [1003, { ...firm, ...numbers, person: ['甲', '乙'], associatedSubject: [{ entName: '丙' }] }, '案号:乙号 限消令对象:- 关联对象:甲,乙 申请人:丙 立案日期:- 发布日期:-'],
  [1003, { ...human, ...numbers, associatedSubject2: [{ entName: '丁' }] }, '案号:甲号 限消令对象:丁 关联对象:张三 申请人:- 立案日期:- 发布日期:-'],
  [1006, { ...firm, unPerFormPart: 0, enfObject: 12345.6 }, '案号:- 未履行金额（元）:- 执行标的（元）:12345.6 立案日期:-'],
  [1007, firm, '执行通知书文号: 被执行人:- 冻结权益数额:- 冻结期间:-'],
  [1007, { ...human, ...numbers, executeNo: '执', endDateTime: '止', froAm: 8.27 }, '执行通知书文号:执 被执行人:- 冻结权益数额:8.27万元人民币 冻结期间:- 到 止'],
  [1009, { ...firm, startDate: new Date(2024, 4, 7, 9, 40).getTime() }, '标题:- 起拍价（元）:- 拍卖时间:2024年5月7日9时 到 -'],
  [1010, { ...firm, ...numbers, partiesEntityList: sued }, '案号:甲号 案由:- 当事人:被告-甲,乙 裁判日期:-'],
  [1011, { ...firm, ...numbers, partiesEntityList: unknownRole }, '标题:乙号 当事人:-丙 案由:- 立案日期:-'],
  [1013, { ...human, ...numbers, courtDate: '人', issueDateTime: '企' }, '开庭时间:人 案号:甲号 案由:- 当事人:- 法院:-'],
  [1015, { ...human, issueDateTime: '人', pubLocalDate: '企' }, '案号:- 当事人:- 案由:- 发布日期:人'],
  [1101, { ...firm, ...changed }, '从[旧]变更为[新]'],
  [1101, { ...human, ...changed, altMsg: '换人' }, '变更内容:换人 变更时间:-'],
  [1103, { ...firm, ...changed, altItem: '注册资本减少' }, '从[旧]减少到[新]'],
  [1103, { ...firm, ...changed, altItem: '注册资本变更' }, '从[旧][新]'],
  [1105, { ...firm, ...changed, riseStock: [{ invName: '甲' }, { invName: '' }] }, '股份下降: 股份上升:甲,- 新增: 从[旧]变更为[新] 退出: 大股东从[旧]变更为[新]'],
  [1107, { ...firm, brief: '董事', associatedChange: '备注' }, '职务调整:董事 退出企业:- 备注'],
  [1108, firm, '投资企业:- 持股数额:- 持股比例:- 法定代表人:- 注册资本:-'],
  [1108, { ...human, entName: '甲', beforeShareRatio: 51, afterShareRatio: 30 }, '变更企业:甲 变更前:51% 变更后:30%'],
  [1205, { ...firm, pubLocalDate: '日' }, '发布日期:日 案件性质:-'],
  [1302, { ...firm, formatStartTime: '起' }, '公告期:起 - - 工商登记机关:-'],
  [1304, { ...firm, endDateTime: '止', priClaSecAm: 55, regCapCurCn: '美元' }, '登记日期:- 抵押人:- 抵押权人:- 被担保债权数额:55万美元 债务人履行债务期限:-止'],
])('the card of a dynamic of type %s has the right texts (case %#)', (riskType, row, text) => {
  expect(bodyOf({ ...row, riskType })!.parts.map(textOf).join(' ')).toBe(text)
})

test('every type of dynamic that the sample reports has a card', () => {
  // Comparing the leftover entries with an empty list, instead of counting them, makes a failure
  // show which types lack a card.
  expect(dynamicTypes.filter(({ code }) => !bodyOf({ riskType: code }))).toEqual([])
})

function addressAfter(tap?: (() => void) | null) {
  // Without this, a case whose tap opens nothing would get the address from an earlier case.
  vi.mocked(navigateTo).mockClear()
  tap?.()
  const [url] = vi.mocked(navigateTo).mock.lastCall ?? []
  // Drops the leading slash and decodes the rest, so that the tables can hold readable Chinese.
  // Without a call to `navigateTo`, the result is undefined.
  return url && decodeURIComponent(url.slice(1))
}

// prettier-ignore
test.each<[number, RiskDynamic, string | undefined]>([
  [1002, human, 'pagesLaw/dishonestExecutor/dishonestExecutor?id=7&pid=P'],
  [1003, firm, 'pagesLaw/restrictHighconsumption/restrictHighconsumption?id=7&pid=E&isCompany=1'],
  [1003, human, 'pagesLaw/restrictHighconsumption/restrictHighconsumption?id=7&pid=P&isCompany=2'],
  [1010, firm, 'pagesLaw/judgmentDocuments/judgmentDocuments?id=7'],
  [1209, firm, 'pagesBussiness/spotCheck/spotCheck?id=7'],
  [1309, { ...firm, priClaSecType: '专利', regOrgDesc: 'N' }, 'pagesIntelle/patentdetail/detail?applyNo=N'],
  [1309, { ...firm, priClaSecType: '商标', regOrgDesc: 'N' }, 'pagesIntelle/appbrand/detail?applyNo=N'],
  [1309, { ...firm, priClaSecType: '著作权', regOrgDesc: 'N' }, undefined],
  [1312, { ...firm, planNo: 'J' }, 'pagesDevelop/business/detail?projectId=J&pid=E'],
  ...[1104, 1105, 1106, 1107, 1108, 1201, 1202, 1208, 1313, 1314, 10001].map(code => [code, firm, undefined] as [number, RiskDynamic, undefined]),
])('a tap on a dynamic of type %s opens the right page, or none (case %#)', (riskType, row, address) => {
  expect(addressAfter(bodyOf({ ...row, riskType })?.open)).toBe(address)
})

test('the page of a change gets the whole dynamic in its address', () => {
  // The space and the characters "&", "#" and "%" would cut or garble the address if the event
  // went into it unescaped.
  const row = { ...firm, riskType: 1110, altAfter: 'A&B#1 100%' }
  bodyOf(row)!.open!()
  const { query } = readAddress(vi.mocked(navigateTo).mock.lastCall![0])
  // The index comes back as the string "10", because values read from an address are text.
  expect([query.index, JSON.parse(query.item)]).toEqual(['10', row])
})

const personPage = 'pagesCheckPersonnel/pagesDetail/detail/detail?personId=P'
const named = (key: object) => [{ entName: '甲', ...key }]

// prettier-ignore
test.each<[number, label: string, RiskDynamic, string | undefined]>([
  [1011, '标题', { caseName: '乙号' }, 'pagesLaw/caseDetail/caseDetail?referenceNo=乙号'],
  [1011, '标题', {}, undefined],
  [1010, '案号', numbers, undefined],
  [1010, '裁判日期', { ...numbers, refereeDateTime: '日' }, 'pagesLaw/caseDetail/caseDetail?referenceNo=甲号'],
  [1003, '申请人', { associatedSubject: named({ pid: 'P', isCompany: 2 }) }, personPage],
  [1003, '申请人', { associatedSubject: named({ pid: 'E' }) }, 'pagesFilter/detail/detail?pid=E'],
  [1304, '抵押人', { associatedSubject3: named({ pid: '' }) }, undefined],
  [1014, '当事人', { partiesEntityList: [{ partiesEpEntEntities: named({ pid: 'E', isCompany: 0 }) }] }, undefined],
  [1306, '出质人', { ...human, pledgor: '张三', pledgorPid: 'P' }, personPage],
])('in a dynamic of type %s, the line "%s" opens the right page, or none (case %#)', (riskType, label, row, address) => {
  // The first part is taken as the list of lines, so this test suits only types whose card starts
  // with lines, not with a sentence.
  const [lines] = bodyOf({ ...firm, ...row, riskType })!.parts as Figure[][]
  const { link, parties } = lines.find(line => line.label === label)!
  // The line's own link comes first, then that of the first name in the first group. With neither,
  // nothing is opened and the address is undefined.
  expect(addressAfter(link ?? parties?.groups[0].names[0].link)).toBe(address)
})
