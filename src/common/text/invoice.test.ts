import { expect, test } from 'vitest'
import { groupedAccount, invoiceText } from './invoice'

test('an invoice title is copied with its whole account number, and missing fields are left empty', () => {
  const account = '1202020209900123456789'
  expect(groupedAccount(account)).toBe('1202 0202 0990 0123 4567')
  expect(invoiceText({ entName: '山屿杂货铺', taxId: null, account })).toBe(
    `企业名称：山屿杂货铺\n企业税号：\n企业地址：\n电话号码：\n开户银行：\n银行账户：${account}`,
  )
})
