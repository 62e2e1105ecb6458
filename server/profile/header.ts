/*
 * Builds the bodies of three answers about one enterprise: the header of its profile, the record
 * of its group and the data for an invoice. The header is the sum of the others' work: `headerOf`
 * spreads the results of the smaller functions into one flat object, so a field that two of them
 * return takes the value of the later spread. Nothing is stored between calls.
 */
import { emailsOf, othersAt, telephonesOf, websiteOf } from '../data/profile/contacts.ts'
import { Dice } from '../data/dice.ts'
import type { Enterprise } from '../data/enterprises.ts'
import { groupOf, groupRisks } from '../data/profile/groups.ts'
import { legalRepresentative } from '../data/people.ts'
import { positionOf } from '../data/positions.ts'
import { productOf } from '../data/business/products.ts'
import { cluesAround } from '../data/clues/clues.ts'
import { tagsOf } from '../data/profile/tags.ts'
import { reportYearsOf } from '../data/registers/annualReports.ts'
import { introductionOf } from '../data/business/works.ts'
import { relatedInfo } from '../registers/holders.ts'

/**
 * The sizes count the whole lists, while the lists themselves stop at three entries. With five
 * telephones, `phoneSize` is 5 and `phoneList` has three rows. Without a telephone or a position,
 * the number and the coordinates are empty strings, so the fields are present in every answer.
 */
function contactsOf(enterprise: Enterprise) {
  const telephones = telephonesOf(enterprise)
  const { address } = enterprise
  const position = positionOf(enterprise)
  return {
    phoneNumber: telephones[0]?.number ?? '',
    phoneSize: telephones.length,
    phoneList: telephones
      .slice(0, 3)
      .map(({ number }) => ({ phone: number, relatedPiedCount: othersAt(number, enterprise).length, source: '年报' })),
    emailList: emailsOf(enterprise).slice(0, 3),
    entEmailSize: emailsOf(enterprise).length,
    officialWebsite: websiteOf(enterprise),
    address,
    lat: String(position?.lat ?? ''),
    lon: String(position?.lon ?? ''),
  }
}

/**
 * Serves both the header and the separate request for group statistics. An enterprise without a
 * group gets an empty object, not null.
 */
export function groupRecord(enterprise: Enterprise) {
  const group = groupOf(enterprise)
  return group
    ? {
        groupId: group.main.pid,
        groupType: group.groupType,
        groupName: group.groupName,
        mainEntName: group.main.name,
        memberCount: group.members.length,
        riskCount: groupRisks(group),
      }
    : {}
}

/** The number of employees and the turnover in 10,000 yuan, from the newest annual report. Empty if unknown. */
function figuresOf(enterprise: Enterprise) {
  const { number, staff } = enterprise
  // Turnover per employee in units of 10,000 yuan. With 50 employees and a draw of 40, the
  // turnover is '2000', which means 20 million yuan.
  const perHead = new Dice('turnover', number).whole(20, 120)
  // Takes the first year, so this relies on `reportYearsOf` listing the newest report first.
  const [year] = reportYearsOf(enterprise)
  return staff && year
    ? { staffNum: String(staff), turnover: String(staff * perHead), year: String(year) }
    : { staffNum: '', turnover: '', year: '' }
}

/**
 * A capital of zero is sent as an empty string here, whereas `registrationOf` sends '0'.
 */
export function headerOf(enterprise: Enterprise) {
  const { pid, name, logo, industry, size, creditCode, status, capital, established } = enterprise
  const representative = legalRepresentative(enterprise)
  return {
    pid,
    entName: name,
    logo,
    industryFirstCode: industry[0].code,
    industry: industry.map(level => level.name),
    enterpriseSize: size,
    ...figuresOf(enterprise),
    headerTagList: tagsOf(enterprise),
    estateClueBaseInfoBo: { estateClueCount: cluesAround(enterprise).length },
    uncid: creditCode,
    entStatus: status,
    introduction: introductionOf(enterprise),
    legalPerson: representative.name,
    relateEntStatInfo: relatedInfo(representative),
    regCap: capital ? String(capital) : '',
    regCapCur: '万人民币',
    esLocalDate: established,
    ...contactsOf(enterprise),
    groupStatisticBO: groupRecord(enterprise),
    ...productOf(enterprise),
  }
}

/** The data that an invoice to an enterprise needs. */
export function invoiceOf(enterprise: Enterprise) {
  const { number, name, creditCode, address, place, capital } = enterprise
  // Both halves of the account number come from this one dice, one after the other. Bank and
  // account depend on the same condition, so they are either both filled or both empty.
  const dice = new Dice('account', number)
  return {
    entName: name,
    taxId: creditCode,
    address,
    bank: capital ? `安澜银行${place.short}分行营业部` : '',
    account: capital ? `6222${dice.digits(9)}${dice.digits(9)}` : '',
  }
}
