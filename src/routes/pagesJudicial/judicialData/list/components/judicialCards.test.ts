/*
 * Checks single lines of the judicial cards: how each kind of record shows zero, empty and listed
 * values, and which parties become links.
 */
import { expect, test } from 'vitest'
import { judicialCard, type JudicialRecord } from './judicialCards'

/**
 * Both assertions with "!" rely on the case: its kind must be known and its card must have a line
 * with this label.
 */
const lineOf = (row: JudicialRecord, label: string) => judicialCard(row)!.lines.find(line => line.label === label)!

// prettier-ignore
test.each<[JudicialRecord, string, string]>([
  [{ type: 'zhixinglist', enfObject: 0 }, '执行标的 (元)', '-'],
  [{ type: 'zhixinglist', enfObject: '1234.5678' }, '执行标的 (元)', '1,234.5678'],
  [{ type: 'judicialsalelist', enfObject: 0 }, '起拍价 (元)', '0'],
  [{ type: 'endexecutioncaselist', unPerFormPart: '' }, '未履行金额 (元)', '-'],
  [{ type: 'assistancelist', enfObject: 35 }, '股权数额', '35万元人民币'],
  [{ type: 'assistancelist', enfObject: '0' }, '股权数额', '0'],
  [{ type: 'assistancelist', enfObject: 0 }, '股权数额', '-'],
  [{ type: 'sumptuarylist', person: ['甲', '乙'] }, '关联对象', '甲，乙'],
  [{ type: 'wenshulist', referenceNo: ['1号', '2号'] }, '案号', '1号、2号'],
  [{ type: 'lianlist', partiesEntityList: [{ partyTypeCode: 201 }] }, '当事人', '-'],
])('the card of %j shows "%s：%s"', (row, label, text) => expect(lineOf(row, label).text).toBe(text))

// The four names differ in pid and isCompany. A missing isCompany still gives a link, while "0" or
// an empty pid prevents it. The role comes from the code "219", sent as text.
test("a party is a link only if it has an id and isn't marked as a person", () => {
  const names = [{ pid: 'a', isCompany: 1 }, { pid: 'a' }, { pid: 'a', isCompany: '0' }, { pid: '', isCompany: 1 }]
  const row = { type: 'lianlist', partiesEntityList: [{ partyTypeCode: '219', partiesEpEntEntities: names }] }
  const [group] = lineOf(row, '当事人').parties!.groups
  expect([group.role, ...group.names.map(({ link }) => Boolean(link))]).toEqual([
    '被申执行人',
    true,
    true,
    false,
    false,
  ])
})

test('a row of an unknown kind has no card', () => expect(judicialCard({ type: 'other' })).toBeUndefined())
