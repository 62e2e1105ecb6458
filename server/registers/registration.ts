/*
 * Answers requests about the registration of an enterprise: its current entry, the insured
 * employees by year, and the changes with the values that they replaced. `registrationOf` and
 * `insuredOf` are also used for the annual reports, so that both show the same codes and numbers
 * of employees. Values that the enterprise itself doesn't have are drawn with dice made from its
 * number.
 */
import { qualificationOf } from '../data/business/tax.ts'
import { about, type Answers } from '../answers.ts'
import { changesOf, formerNamesOf, formerValuesOf, type Change } from '../data/registers/changes.ts'
import { ageOf, daysAgo } from '../data/dates.ts'
import { Dice } from '../data/dice.ts'
import { dayOf, notable, type Enterprise } from '../data/enterprises.ts'
import { forms } from '../data/forms.ts'
import { legalRepresentative } from '../data/people.ts'
import { englishNameOf } from '../data/business/works.ts'
import { lastYears, reportYearsOf } from '../data/registers/annualReports.ts'
import { relatedInfo } from './holders.ts'
import { statusNames } from '../enterpriseRows.ts'
import { byField, facet, matching, pageOf } from '../lists.ts'

/** The number of insured employees in each year with an annual report. Empty if the enterprise's staff is unknown. */
export function insuredOf(enterprise: Enterprise) {
  const { number, staff } = enterprise
  const dice = new Dice('insured', number)
  const reported = reportYearsOf(enterprise)
  // Later entries get a larger part of the staff, from 0.4 for the first year to 0.9 for the
  // sixth. With a staff of 200 and a draw of 0.5, these are 76 and 171 employees. The years
  // without a report are removed only at the end, so a gap doesn't shift the factors or draws of
  // the other years.
  return lastYears(6)
    .reverse()
    .map((year, index) => ({
      year: String(year),
      insureCount: Math.round(staff * (0.4 + 0.1 * index) * (0.9 + 0.1 * dice.next())),
    }))
    .filter(({ year }) => staff && reported.includes(Number(year)))
}

export function registrationOf(enterprise: Enterprise) {
  const {
    pid,
    name,
    status,
    established,
    capital,
    paidIn,
    creditCode,
    number,
    place,
    industry,
    form,
    staff,
    address,
    scope,
  } = enterprise
  // The registration number, the import and export code and the approval date take their draws
  // from this dice in the order of the fields below. Another draw in between, or a different
  // order, would change the later values.
  const dice = new Dice('registration', number)
  const representative = legalRepresentative(enterprise)
  // Some values are cut from others: the organization code is nine characters of the credit code,
  // and the import and export code is ten from the same position. The staff is given as a range of
  // 50, so 120 employees become '100-149人'. `insureCount` is the last entry of `insuredOf`, or
  // null if there is none.
  return {
    pid,
    entName: name,
    legalPerson: representative.name,
    relateEntStatInfo: relatedInfo(representative),
    esDateDesc: established,
    entStatusDesc: statusNames[status],
    regCap: String(capital),
    recCap: String(paidIn),
    regCapCur: '万人民币',
    uncid: creditCode,
    orgCode: creditCode.slice(8, 17),
    regNo: `${place.provinceCode}${dice.digits(13)}`,
    importExportCode: dice.chance(0.3) || enterprise === notable().full ? creditCode.slice(8, 18) : '',
    qualification: qualificationOf(enterprise),
    entTypeDesc: form.name,
    industryName: industry.map(level => level.name),
    provinceName: place.provinceName,
    cityName: place.cityName,
    districtName: place.districtName,
    staffSize: staff ? `${Math.floor(staff / 50) * 50}-${Math.floor(staff / 50) * 50 + 49}人` : '',
    insureCount: insuredOf(enterprise).at(-1)?.insureCount ?? null,
    historyName: formerNamesOf(enterprise).map(({ historyName, startDate, endDate }) => ({
      historyName,
      alterDateDesc: startDate,
      endDateDesc: endDate,
    })),
    entNameEn: englishNameOf(enterprise),
    // Some enterprises have renewed their term, which then begins later than the enterprise itself.
    opFromDesc: form === forms.shares ? dayOf(enterprise, ageOf(enterprise) >> 1) : established,
    opToDesc: '无固定期限',
    apprDateDesc: daysAgo(dice.whole(1, 300)),
    regOrgDesc: `${place.cityName || place.provinceName}市场监督管理局`,
    address: address && `${address}2号楼`,
    dom: address,
    opScope: scope,
  }
}

/**
 * The row keeps both the number of the type, by which the list is filtered, and its name for
 * display.
 */
const changeRow = ({ type, typeName, date, before, after }: Change) => ({
  altType: type,
  altTypeDesc: typeName,
  altDateDesc: date,
  altBefore: before,
  altAfter: after,
})

export const registrationAnswers: Answers = {
  'GET /vqr/api/v1/business/comInfo': about(registrationOf),
  'GET /vqr/api/v1/business/insureStatsList': about(insuredOf),

  'GET /vqr/api/v1/business/historyComInfo': about(enterprise =>
    formerValuesOf(enterprise).map(({ title, changes }) => ({
      altTypeDesc: title,
      children: changes.map(({ date, before }) => ({ altDateDesc: date, altContent: before })),
    })),
  ),

  'POST /vqr/api/v1/business/alterList': about((enterprise, asked) => {
    // The menu counts all changes, while the page holds only those of the chosen type. The options
    // therefore still add up to the whole list when a filter is set.
    const changes = changesOf(enterprise)
    return {
      ...pageOf(matching(changes, asked, { altType: byField('type') }), asked, changeRow),
      groupItems: { altTypes: facet(changes, ({ type, typeName }) => [type, typeName]) },
    }
  }),
}
