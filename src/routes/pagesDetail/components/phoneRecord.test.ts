/*
 * Checks how a number's optional fields become the row's lines, its copied text and its tags, and
 * what is left out when a field is blank.
 */
import { expect, test } from 'vitest'
import { copiedPhones, phoneFigures, phoneTags, type PhoneRecord } from './phoneRecord'

const place = { attributionProvince: '浙江省', attributionCity: '杭州市', operatorName: '中国电信' }

// prettier-ignore
test.each<[Partial<PhoneRecord>, shown: string[], copied: string]>([
  [{ contactPerson: '王一', contactPosition: '监事', ...place }, ['王一(监事)', '浙江省 杭州市·中国电信'], '联系人:王一(监事);归属地:浙江省中国电信'],
  [{ contactPerson: '王一', ...place, operatorName: '' }, ['王一', '浙江省 杭州市·-'], '联系人:王一;'],
  [{ contactPosition: '监事', ...place, attributionCity: null }, ['浙江省 -·中国电信'], '归属地:浙江省中国电信'],
  [{ ...place, attributionProvince: ' ' }, ['-'], ''],
])('the row and the copied text of %j leave out what is unknown', (row, shown, copied) => {
  expect(phoneFigures({ phone: '1', ...row }).map(({ text }) => text)).toEqual(shown)
  // The second row has nothing but a phone, so its line ends after "; " and shows that rows are
  // joined by a line break.
  expect(copiedPhones([{ phone: '1', ...row }, { phone: '2' }])).toBe(`手机: 1; ${copied}\n手机: 2; `)
})

test('unknown kinds of officers have no tag', () => {
  // Code 7 has no label, so that officer gets no tag; `isRisk` 0 gives none either.
  const row = { phone: '1', sameNameKpList: [{ sameNameKp: 9 }, { sameNameKp: 7 }], isRisk: 0, isKeyPerson: 1 }
  expect(phoneTags(row).map(({ name }) => name)).toEqual(['与其他高管同姓', '关键人'])
})
