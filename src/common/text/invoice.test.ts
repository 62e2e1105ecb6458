/*
 * Checks that the grouped account number is cut for display while the copied text keeps all of it.
 */
import { expect, test } from 'vitest'
import { groupedAccount, invoiceText } from './invoice'

test('an invoice title is copied with its whole account number, and missing fields are left empty', () => {
  const account = '1202020209900123456789'
  // The account has 22 digits. The last two are dropped, and no space follows the fifth group.
  expect(groupedAccount(account)).toBe('1202 0202 0990 0123 4567')
  expect(invoiceText({ entName: '山屿杂货铺', taxId: null, account })).toBe(
    `企业名称：山屿杂货铺\n企业税号：\n企业地址：\n电话号码：\n开户银行：\n银行账户：${account}`,
  )
  expect(invoiceText({ taxId: '9133', address: '星林路', bank: '安澜银行' }, '0571')).toBe(
    '企业名称：\n企业税号：9133\n企业地址：星林路\n电话号码：0571\n开户银行：安澜银行\n银行账户：',
  )
})
