/*
 * Checks the telephone numbers and e-mail addresses in a profile: that the filters find the right
 * rows, and that the number of enterprises beside a contact matches the list behind it. Apart from
 * the bank's hotline, the expected values are taken from other answers and from the data, not
 * written down here.
 */
import { expect, test } from 'vitest'
import { enterpriseOf, notable } from '../data/enterprises.ts'
import { phoneRecordsOf } from '../data/profile/phoneRecords.ts'
import { ask } from '../testing.ts'

/**
 * One page has to hold all the rows, because the filter test works out its expected rows from this
 * page.
 */
const phones = async (more: object = {}) =>
  (
    await ask('POST', '/vqr/api/v1/business/getPhoneInfo', {
      pid: notable().full.pid,
      pageCurrent: 1,
      pageSize: 200,
      ...more,
    })
  ).data

test('each filter of the telephone numbers finds exactly the rows that match it', async () => {
  const { list, totalCount } = await phones()
  // Takes the second position and the first source as values to filter by, so there must be at
  // least two positions.
  const [[, contactPosition], [source]] = await phones().then(({ groupItems }) => [
    groupItems.contactPositionList,
    groupItems.sourceList,
  ])
  // Pairs the fields of a request with the condition that its rows must meet. The two can differ
  // in form: `101` in the request is 1 in the row.
  for (const [asked, holds] of [
    [{ phoneType: '101' }, (row: any) => row.phoneType === 1],
    [{ phoneType: '102' }, (row: any) => row.phoneType === 2],
    [{ operatorName: '中国联通' }, (row: any) => row.operatorName === '中国联通'],
    [{ isRisk: '1', isActive: '0' }, (row: any) => row.isRisk === 1 && row.actNum === 0],
    [{ isWechatSame: '1', isKeyPerson: '1' }, (row: any) => row.isWechatSame && row.isKeyPerson],
    [{ contactPosition }, (row: any) => row.contactPosition === contactPosition],
    [{ source }, (row: any) => row.sourceList.some(({ sourceCn }: any) => sourceCn === source)],
  ] as const) {
    const found = await phones(asked)
    // Also checks the order, which filtering must not change.
    expect(found.list).toEqual(list.filter(holds))
    // A filter that finds nothing fails here, and one that is ignored fails on the next line.
    expect(found.totalCount).toBeGreaterThan(0)
    expect(found.totalCount).toBeLessThan(totalCount)
  }
  // The menus are built from the filtered rows, so only the chosen position is left.
  expect((await phones({ contactPosition })).groupItems.contactPositionList).toEqual([contactPosition])
})

test('as many enterprises share a contact as the number beside it says', async () => {
  const { pid } = notable().full
  const { list } = await phones()
  const shared = list.find(({ relatedPiedCount }: any) => relatedPiedCount > 0)
  const same = (
    await ask('GET', '/vqr/api/v1/business/samePhone', { pid, phone: shared.phone, pageCurrent: 1, pageSize: 100 })
  ).data
  expect(same.totalCount).toBe(shared.relatedPiedCount)
  for (const row of same.list) {
    // Operator and city belong to the number, so they must be the same at each enterprise that has
    // it.
    const { operatorName, attributionCity } = phoneRecordsOf(enterpriseOf(row.pid)!).find(
      ({ phone }) => phone === shared.phone,
    )!
    expect([operatorName, attributionCity]).toEqual([shared.operatorName, shared.attributionCity])
  }

  const {
    list: [mail],
  } = (await ask('POST', '/vqr/api/v1/business/getEmailInfo', { pid })).data
  expect((await ask('GET', '/vqr/api/v1/business/sameMailbox', { pid, mailbox: mail.email })).data.totalCount).toBe(
    mail.relatedPiedCount,
  )

  const { bank } = notable()
  const {
    data: {
      list: [hotline],
    },
  } = await ask('POST', '/vqr/api/v1/business/getPhoneInfo', { pid: bank.pid })
  expect(hotline.relatedPiedCount).toBe(10_000)
})
