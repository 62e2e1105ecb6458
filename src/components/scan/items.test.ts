/*
 * Checks how a finding of a risk scan is read from a page address and how its records turn into
 * card texts, badges and links. Rows are passed straight to `readItemQuery`, `scanCard`,
 * `personCards` and `changeKinds`, and the tables compare the exact text shown, placeholders
 * included. The two profile openers are spies that all tests here share, so a test that follows
 * links depends on the calls made before it.
 */
import { expect, test, vi } from 'vitest'
import { $routes } from '@/common/taps/profiles'
import { changeKinds } from './changeKinds'
import { readItemQuery } from './itemQuery'
import { personCards } from './personCards'
import { scanCard, type ScanKind } from './scanCards'

// Vitest moves this call above the imports, so the cards get the spies instead of the real
// openers. Only these two functions exist in the mock.
vi.mock('@/common/taps/profiles', () => ({ $routes: { toPersonDetail: vi.fn(), toEnterpriseDetail: vi.fn() } }))

/**
 * Matches the start of a label, so that a table can leave out a unit: "涉案金额" finds "涉案金额（元）". A
 * search anywhere in the label would let "欠税余额" match "当前新发生的欠税余额（元）" too. An unknown label gives
 * undefined, and the test then fails when it reads the line.
 */
const lineOf = (kind: ScanKind, label: string, row: object) =>
  scanCard(kind, row, { kind: 'enterprise', id: 'e' }).lines.find(line => line.label.startsWith(label))!

// Only the first closed pair of `<em>` tags supplies the cause, so the second marked text, "起诉",
// is ignored and an unclosed tag gives an empty cause. The text itself is passed on with its tags.
test.each([
  ['因<em>A&B=纠纷</em>被<em>起诉</em>', '因<em>A&B=纠纷</em>被<em>起诉</em>', 'A&B=纠纷'],
  ['因<em>纠纷', '因<em>纠纷', ''],
  ['null', null, ''],
  ['undefined', '', ''],
  [undefined, '', ''],
])('the item text %j is sent as %j, its cause as %j', (riskScanningItem, sent, cause) => {
  const { item, brief } = readItemQuery({ riskScanningItem })
  expect([item.riskScanningItem, brief]).toEqual([sent, cause])
})

// prettier-ignore
test.each<[ScanKind, string, object, string]>([
  ['dishonestExecutor', '涉案金额', { enfObject: 1350000 }, '1350000'],
  ['executor', '执行标的', { enfObject: 1350000.1234 }, '1,350,000.1234'],
  ['restrictHighconsumption', '涉案金额', { enfObject: 1350000 }, '1,350,000.00'],
  ['restrictHighconsumption', '涉案金额', { enfObject: '1350.456' }, '1,350.46'],
  ['restrictHighconsumption', '涉案金额', { enfObject: '约10000元' }, '约10000元'],
  ['restrictHighconsumption', '涉案金额', { enfObject: 0 }, '-'],
  ['restrictHighconsumption', '涉案金额', {}, '-'],
  ['equityfreeze', '股权数额', {}, '-万元人民币'],
  ['administrativePenalty', '处罚金额', { unPerFormPart: '30000.50' }, '30,000.50'],
  ['taxArrears', '欠税余额', { totalAmount: '1234567.8' }, '1,234,567.8'],
  ['taxArrears', '当前新发生的欠税余额', { currentAmout: 0 }, '0'],
  ['taxArrears', '当前新发生的欠税余额', { currentAmout: '' }, '-'],
  ['chattelMortgage', '被担保', { priClaSecAm: 0, regCapCurCn: '人民币' }, '0万人民币'],
  ['equityPledge', '出质股权数额', { impAm: 0 }, '0'],
  ['equityPledge', '出质股权数额', { impAm: 12000, regCapCurCn: '万元' }, '12,000万元'],
  ['chattelMortgage', '被担保', { priClaSecAm: 5000, regCapCurCn: '人民币' }, '5,000万人民币'],
  ['chattelMortgage', '被担保', { regCapCurCn: '人民币' }, '-'],
  ['chattelMortgage', '抵押人', { searchAssociatedEntNames2: ['甲', '乙'] }, '甲\n乙'],
  ['equityPledge', '出质股权数额', { regCapCurCn: '万元' }, '-万元'],
  ['judicialCases', '案号', { referenceNoList: ['1号', '2号'] }, '1号\n2号'],
])('on a card of %s, "%s" of %j is shown as %j', (kind, label, row, text) => {
  // The rows pin down how zero and missing differ by field: 0 is "-" for a spending restriction,
  // but "0" for new tax arrears and pledged shares. A missing amount loses its unit on a mortgage,
  // yet keeps it on a pledge ("-万元").
  expect(lineOf(kind, label, row).text).toBe(text)
})

// The status can come as a number or as a text with digits. A missing one must not count as 0,
// which would show "无效".
test.each([
  [1, '有效'],
  ['0', '无效'],
  [null, undefined],
])('a mortgage with the status %j has the badge "%s"', (status, name) => {
  expect(scanCard('chattelMortgage', { status }, { kind: 'enterprise', id: 'e' }).badge?.name).toBe(name)
})

test('all applicants are named, but only those with a known type and an id have a link', () => {
  // One applicant for each case: an enterprise, a person, an unknown type with an id, and a known
  // type without an id.
  const associatedSubject = [
    { entName: '甲', pid: 'e1', isCompany: 1 },
    { entName: '乙', pid: 'p1', isCompany: 2 },
    { entName: '丙', pid: 'x', isCompany: 3 },
    { entName: '丁', isCompany: 1 },
  ]
  const [{ names }] = lineOf('restrictHighconsumption', '申请人', { associatedSubject }).parties!.groups
  expect(names.map(({ name, link }) => name + (link ? '→' : ''))).toEqual(['甲→', '乙→', '丙', '丁'])
  // Follows each link that exists. The exact counts below hold because the tests above build cards
  // without following their links.
  for (const { link } of names) link?.()
  expect($routes.toEnterpriseDetail).toHaveBeenCalledExactlyOnceWith('e1', { name: '甲' })
  expect($routes.toPersonDetail).toHaveBeenCalledExactlyOnceWith('p1', { name: '乙' })
})

// prettier-ignore
test.each<[ScanKind, string, object, string, string?]>([
  ['restrictHighconsumption', '关联对象', { personName: '甲', personId: 'p2' }, '甲', 'p2'],
  ['restrictHighconsumption', '关联对象', { personName: '甲', person: ['甲'] }, '-'],
  ['executor', '被执行人', { inv: '甲', personId: 'p3', pid: 'e' }, '甲', 'p3'],
  ['executor', '被执行人', { inv: '甲', pid: 'e' }, '甲'],
  ['finalCase', '被执行人', { inv: '甲', personId: 'p4' }, '甲', 'p4'],
  ['equityfreeze', '股权数额', {}, '-'],
  ['equityfreeze', '股权数额', { froAm: 5 }, '5万元人民币'],
  ['equityPledge', '出质人', { pledgor: '甲', pledgorPid: 'p5' }, '甲', 'p5'],
])('on a person\'s card of %s, "%s" of %j is shown as %j', (kind, label, row, text, opened) => {
  // The spies still hold the calls of the applicants test. Without this reset, the check that no
  // enterprise was opened would fail.
  vi.clearAllMocks()
  // Here the whole label must match, as it must in `withLine`, which swaps lines for a person's
  // card.
  const line = personCards[kind](row, { kind: 'person', id: 'p' }).lines.find(line => line.label === label)!
  line.link?.()
  // Without a link nothing is called, so the last call is undefined, like the left-out fifth
  // column. The executor row with only `pid` shows that this id isn't used for a person's link.
  expect([line.text, vi.mocked($routes.toPersonDetail).mock.lastCall?.[0]]).toEqual([text, opened])
  expect($routes.toEnterpriseDetail).not.toHaveBeenCalled()
})

// prettier-ignore
test.each([
  [{ altItem: '撤出对外投资', entName: '甲', beforeShareRatio: 1, afterShareRatio: 2 }, ['甲', '2'], undefined],
  [{ altItem: '持股比例下降', beforeShareRatio: 60, afterShareRatio: 0, isShareholder: '0' }, ['60%', '-'], '股份下降从大股东变为普通'],
  [{ altItem: '持股比例下降', afterShareRatio: 5, isShareholder: 1 }, ['-', '5%'], '股份上升从普通变为大股东'],
  [{ altItem: '持股比例下降', isShareholder: null }, ['-', '-'], ''],
  [{ altItem: '持股比例下降', isShareholder: '' }, ['-', '-'], ''],
  [{ altItem: '不再是大股东' }, undefined, '不再是该企业的大股东'],
  [{ altItem: '其他' }, undefined, undefined],
])('the change of investment %j shows %j and %j', (change, texts, line) => {
  // `Number(null)` and `Number('')` are both 0, so the rows with an empty `isShareholder` make
  // sure that it isn't read as the code "0", which means a fall from major shareholder.
  const { cells, related } = changeKinds.externalInvestChange.body(change)
  expect([cells?.map(({ text }) => text), related]).toEqual([texts, line])
})
