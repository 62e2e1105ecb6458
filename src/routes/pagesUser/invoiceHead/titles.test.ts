/*
 * Tests the checks of an invoice title, and how the list changes on saving and on a new session.
 */
import { expect, test } from 'vitest'
import { startSession } from '@/common/account/session'
import { firstFault } from '../components/checks'
import { checks, invoiceList, newTitle, saveTitle } from './titles'

// 14 and 21 characters lie just outside the range. The fourth number has 16, so it fails by its
// last character alone. The spaces in the last one are trimmed.
test.each([
  [' ', '1'.repeat(15), '请输入单位名称'],
  ['甲', '1'.repeat(14), '请输入15-20位税号'],
  ['甲', '1'.repeat(21), '请输入15-20位税号'],
  ['甲', `${'1'.repeat(15)}号`, '请输入15-20位税号'],
  ['甲', ' 91330100ma0000X ', undefined],
])('an invoice title with the name "%s" and the tax number "%s" gets the error message %j', (name, taxNum, fault) => {
  expect(firstFault(checks, newTitle({ name, taxNum }))).toBe(fault)
})

test('an invoice title that is saved twice is listed once, and only the latest default title comes first', () => {
  invoiceList.value = [newTitle({ name: '甲', defaultChecked: true }), newTitle({ name: '乙' })]
  const listed = () => invoiceList.value.map(({ name, defaultChecked }) => name + (defaultChecked ? '*' : '')).join()
  const added = newTitle({ name: '丙' })
  saveTitle(added)
  expect(listed()).toBe('甲*,乙,丙')
  // The copy keeps its id, so it replaces the third title. Saving it as default clears the earlier
  // default, and the others keep their order.
  saveTitle({ ...added, name: '丁', defaultChecked: true })
  expect(listed()).toBe('丁*,甲,乙')
})

test('the invoice titles of a user are gone when another user signs in', () => {
  startSession('first')
  saveTitle(newTitle({ name: '甲' }))
  startSession('second')
  expect(invoiceList.value.map(({ name }) => name)).not.toContain('甲')
})
