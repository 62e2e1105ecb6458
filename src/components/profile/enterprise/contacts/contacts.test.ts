import { expect, test } from 'vitest'
import type { PagedList } from '@/components/records/usePagedList'
import { contactTabs, emailSource, type ContactsSource } from './contacts'

const listOf = <Row>(total: number, ...pages: Row[][]) => ({ pages, rows: pages.flat(), total }) as PagedList<Row>
const source = (more: object = {}) =>
  ({ header: { pid: '1', entName: '山屿杂货铺' }, emails: listOf(0), accounts: listOf(0), ...more }) as ContactsSource

test('an enterprise without contacts has nothing to choose or copy', () => {
  expect(contactTabs(source()).map(({ holds, text }) => [holds, text ?? ''])).toEqual(Array(4).fill([false, '']))
})

test('the loaded rows of a contact list are copied, one per line', () => {
  const emails = listOf(25, [{ email: 'a@b.example' }, { email: 'c@d.example' }])
  const accounts = listOf(2, [{ wechatName: '云屿科技' }, { wechatName: null }])
  const [, email, , account] = contactTabs(source({ emails, accounts }))
  expect(email).toMatchObject({ count: 25, holds: true, text: 'a@b.example\nc@d.example' })
  expect(account.text).toBe('云屿科技')
})

test('the number of email addresses comes from the header until their list has loaded', () => {
  const header = { emailList: [{}], entEmailSize: 7 }
  expect(contactTabs(source({ header }))[1].count).toBe(7)
  expect(contactTabs(source({ header, emails: listOf(6, [{ email: 'a@b.example' }]) }))[1].count).toBe(6)
})

test('the source of an email address is a tender or the annual report of a year', () => {
  expect(['招标信息', '2021'].map(emailSource)).toEqual(['招标信息', '2021年报'])
})
