/*
 * Answers the requests for an enterprise's telephone numbers, e-mail addresses and official
 * accounts, and for the other enterprises that share a number or an address. `about` supplies the
 * enterprise, the data modules supply the rows, and `pageOf` cuts them into pages. The lists of
 * sharing enterprises also need the caller, because `concern` depends on the user.
 */
import { about, type Answers, type Caller } from '../answers.ts'
import { emailsOf, othersAt, othersWith } from '../data/profile/contacts.ts'
import type { Enterprise } from '../data/enterprises.ts'
import { accountsOf } from '../data/profile/officialAccounts.ts'
import { legalRepresentative } from '../data/people.ts'
import { phoneRecordsOf, type PhoneRecord } from '../data/profile/phoneRecords.ts'
import { byField, matching, pageOf, type Filters } from '../lists.ts'
import { concernOf } from '../monitoring/monitoring.ts'

const phoneFilters: Filters<PhoneRecord> = {
  operatorName: byField('operatorName'),
  contactPosition: byField('contactPosition'),
  // A number can have several sources, and one match is enough.
  source: ({ sourceList }, source) => sourceList.some(({ sourceCn }) => sourceCn === source),
  isRisk: byField('isRisk'),
  isWechatSame: byField('isWechatSame'),
  isActive: byField('isActive'),
  isKeyPerson: byField('isKeyPerson'),
  // The request's codes are 100 higher than the values in the rows: `102` finds the rows with type
  // 2.
  phoneType: ({ phoneType }, code) => phoneType === Number(code) - 100,
}

/**
 * Drops empty texts and keeps the first of equal ones, in their order: a, empty, a, b becomes a,
 * b.
 */
const different = (texts: string[]) => [...new Set(texts.filter(Boolean))]

/** One page of the enterprises that have the same telephone number or e-mail address. */
const sharing = (enterprises: Enterprise[], asked: object, { user }: Caller) =>
  pageOf(enterprises, asked, enterprise => ({
    pid: enterprise.pid,
    entName: enterprise.name,
    logo: enterprise.logo,
    industryFirstCode: enterprise.industry[0].code,
    entStatus: enterprise.status,
    concern: concernOf(enterprise, user),
    legalPerson: legalRepresentative(enterprise).name,
    regCap: enterprise.capital ? String(enterprise.capital) : '',
    regCapCur: '万人民币',
    esDateTime: enterprise.established,
  }))

/**
 * Repeats every four addresses: the three years before the current one, then the word for tenders.
 * In 2024, index 0 gives 2023, index 2 gives 2021, index 3 the tenders and index 4 again 2023.
 */
const yearOrTender = (index: number) =>
  index % 4 === 3 ? '招标信息' : String(new Date().getFullYear() - 1 - (index % 4))

/**
 * The count beside an e-mail address comes from `othersWith`, as does the list for `sameMailbox`,
 * so changing only one of them would make the two disagree.
 */
export const contactAnswers: Answers = {
  'POST /vqr/api/v1/business/getPhoneInfo': about((enterprise, asked) => {
    // The menus below are taken from all filtered rows, not just from the page returned.
    const found = matching(phoneRecordsOf(enterprise), asked, phoneFilters)
    return {
      ...pageOf(found, asked),
      groupItems: {
        contactPositionList: different(found.map(({ contactPosition }) => contactPosition)),
        sourceList: different(found.flatMap(({ sourceList }) => sourceList.map(({ sourceCn }) => sourceCn))),
      },
    }
  }),

  'GET /vqr/api/v1/business/samePhone': about((enterprise, asked, caller) =>
    sharing(othersAt(asked.phone, enterprise), asked, caller),
  ),
  'GET /vqr/api/v1/business/sameMailbox': about((enterprise, asked, caller) =>
    sharing(othersWith(asked.mailbox, enterprise), asked, caller),
  ),

  'POST /vqr/api/v1/business/getEmailInfo': about((enterprise, asked) =>
    pageOf(
      emailsOf(enterprise).map((email, index) => ({
        email,
        source: yearOrTender(index),
        relatedPiedCount: othersWith(email, enterprise).length,
      })),
      asked,
    ),
  ),

  'POST /vqr/api/v1/datalist/getWechatAccountInfoList': about((enterprise, asked) =>
    pageOf(accountsOf(enterprise), asked),
  ),
}
