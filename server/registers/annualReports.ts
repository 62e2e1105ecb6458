/*
 * Answers the requests about the annual reports of an enterprise. A client begins with the basic
 * information, which is found by enterprise and year and returns a `reportId` together with all
 * years that have a report. The other requests need only that id: `aboutReport` looks up the
 * report and hands it to a function that draws the answer, and `list` adds paging on top. If there
 * is no such report, the answer is null.
 */
import { about, type Answers } from '../answers.ts'
import { notable, type Enterprise } from '../data/enterprises.ts'
import { forms } from '../data/forms.ts'
import { isPerson } from '../data/people.ts'
import { emailsOf, telephonesOf } from '../data/profile/contacts.ts'
import { annualReportOf, findAnnualReport, reportDice, reportYearsOf } from '../data/registers/annualReports.ts'
import { contributionsIn, correctionsIn, financesIn, investmentsIn, sitesIn } from '../data/registers/annualReports.ts'
import type { AnnualReport } from '../data/registers/annualReports.ts'
import { formerSharesOf, paymentOf, type Share } from '../data/shares.ts'
import { pageOf } from '../lists.ts'
import { holderRow } from './holders.ts'
import { insuredOf, registrationOf } from './registration.ts'

/**
 * Sent as the status in the basic information and in the assets, whatever status the enterprise
 * has now.
 */
const inBusiness = '开业'

/**
 * The insured employees of the report's year. `insuredOf` has its years as text, hence the
 * conversion. It covers six years at most and is empty if the staff is unknown; in those cases the
 * result is 0.
 */
const staffIn = ({ enterprise, year }: AnnualReport) =>
  insuredOf(enterprise).find(insured => Number(insured.year) === year)?.insureCount ?? 0

/**
 * Reads the codes from the registration instead of making them here, so that a report and the
 * registration show the same ones.
 */
function codesOf(enterprise: Enterprise) {
  const { uncid, regNo } = registrationOf(enterprise)
  return { uncid, regNo }
}

/**
 * A share counts as changed only in the report of the year in which its holder left: a `left` date
 * that starts with 2023 sets `stockChangeAm` to '1' in the report for 2023 and in no other.
 * `years` lists all reports of the enterprise, so that the client can switch between them.
 */
function basicInfo(report: AnnualReport) {
  const { id, enterprise, year } = report
  // The question is only about limited companies. A company limited by shares answers "no".
  const hasChanged =
    enterprise.form !== forms.shares && formerSharesOf(enterprise).some(({ left }) => left.startsWith(String(year)))
  return {
    reportId: id,
    years: reportYearsOf(enterprise).map(year => ({ year: String(year) })),
    ...codesOf(enterprise),
    busSt: inBusiness,
    tel: telephonesOf(enterprise)[0]?.number ?? '',
    email: emailsOf(enterprise)[0] ?? '',
    postalCode: `${enterprise.place.provinceCode}0000`,
    empNum: staffIn(report),
    stockChangeAm: hasChanged ? '1' : '0',
    investAm: String(investmentsIn(report).length),
    addr: enterprise.address,
  }
}

/**
 * If 60 of 100 are paid, the subscribed form names two kinds of contribution and the paid form
 * only money. If nothing is paid, `acConAm` stays 0, while its date and form are null. A person's
 * `invPid` is null here, unlike the empty string in `holderRow`.
 */
function sponsorRow(share: Share) {
  const { holder, amount, date } = share
  const { invName, industryFirstCode } = holderRow(holder)
  const { paid, paidOn } = paymentOf(share)
  return {
    invName,
    invPid: isPerson(holder) ? null : holder.pid,
    industryFirstCode,
    subConAm: amount,
    subConDate: date,
    subConForm: paid < amount ? '货币、知识产权' : '货币',
    acConAm: paid,
    acConDate: paidOn || null,
    acConForm: paid ? '货币' : null,
  }
}

/**
 * The enterprises whose shares an annual report lists. In the reports of the sample enterprise `notable().full`, the
 * third of these enterprises has no `pid`, to test the app.
 */
function investees(report: AnnualReport) {
  const isFull = report.enterprise === notable().full
  return investmentsIn(report).map(({ enterprise }, index) => ({
    enterprise,
    pid: isFull && index === 2 ? null : enterprise.pid,
  }))
}

/**
 * Null if the report has no finances. Finances that exist but aren't disclosed still give every
 * field, each with a text that says so in place of the amount.
 */
function assets(report: AnnualReport) {
  const finances = financesIn(report)
  if (!finances) return null
  const told = (amount: number) => (finances.isDisclosed ? `${amount}万元` : '企业选择不公示')
  return {
    busSt: inBusiness,
    totalAssetNum: told(finances.assets),
    totalEquityNum: told(finances.equity),
    totalDebtNum: told(finances.debts),
    mainIncomeNum: told(finances.income),
    totalProfitNum: told(finances.profit),
    netProfitNum: told(finances.net),
    totalTaxNum: told(finances.tax),
  }
}

/** The contributions to each kind of social insurance, in percent of the wages. */
const rates = { retireSo: 16, unemploySo: 0.5, medicalSo: 8, injurySo: 0.4, birthSo: 0.8 }

function insurance(report: AnnualReport) {
  const dice = reportDice(report, 'insurance')
  const heads = staffIn(report)
  // The wages of all insured employees in units of 10,000 yuan: 100 heads and a draw of 10 give
  // 1000.
  const wages = heads * dice.whole(6, 14)
  // Only the two lowest bits matter. A set bit hides something: 0 discloses both groups of
  // amounts, 1 hides the bases and the unpaid amounts, 2 hides the paid amounts, and 3 hides all
  // of them. For `full` the value follows `report.back`, so that its reports show every
  // combination.
  const disclosure = report.enterprise === notable().full ? report.back : dice.whole(0, 3)
  const [hasSoUnpaid, hasSoReal] = [+!(disclosure & 1), +!(disclosure & 2)]
  // The unary plus removes trailing zeros after rounding, so 12.50 becomes '12.5万元'. An amount
  // that isn't disclosed is null.
  const told = (isDisclosed: number, amount: number) => (isDisclosed ? `${+amount.toFixed(2)}万元` : null)
  // Each kind of insurance yields four fields, named after its key in `rates`. With wages of 1000
  // and a rate of 16, `retireSoReal` is '160万元'. The debtor owes a quarter of that, '40万元', and
  // the others owe '0万元'.
  const fields = Object.entries(rates).flatMap(([field, rate]) => [
    [field, heads],
    [`${field}Base`, told(hasSoUnpaid, wages)],
    [`${field}Real`, told(hasSoReal, (wages * rate) / 100)],
    [`${field}Unpaid`, told(hasSoUnpaid, report.enterprise === notable().debtor ? (wages * rate) / 400 : 0)],
  ])
  return { hasSoUnpaid, hasSoReal, ...Object.fromEntries(fields) }
}

/**
 * Wraps a function that needs a report into a handler that gets the request's fields. It uses only
 * `reportId`, so these requests work without the `pid` of an enterprise.
 */
const aboutReport = (answer: (report: AnnualReport, asked: any) => unknown) => (asked: any) => {
  const report = findAnnualReport(asked.reportId)
  return report ? answer(report, asked) : null
}

/**
 * Makes a handler for a paged list in a report: `rowsOf` gets all rows, and `draw` turns a row
 * into the fields that are sent.
 */
const list = <Row>(rowsOf: (report: AnnualReport) => Row[], draw: (row: Row) => object) =>
  aboutReport((report, asked) => pageOf(rowsOf(report), asked, draw))

export const annualReportAnswers: Answers = {
  'GET /vqr/api/v1/development/getEnterpriseBasicInfo': about((enterprise, { year }) => {
    // Null if the enterprise has no report for the year asked for.
    const report = annualReportOf(enterprise, year)
    return report ? basicInfo(report) : null
  }),
  'POST /vqr/api/v1/development/getEntWebsiteInfo': list(sitesIn, ({ type, name, address }) => ({
    webType: type,
    webName: name,
    webDomain: address,
  })),
  'POST /vqr/api/v1/development/getEntSponsorInfo': list(contributionsIn, sponsorRow),
  'POST /vqr/api/v1/development/getAnnualInvestmentInfo': list(investees, ({ enterprise, pid }) => ({
    entName: enterprise.name,
    pid,
    ...codesOf(enterprise),
  })),
  'GET /vqr/api/v1/development/getEntAssetInfo': aboutReport(assets),
  'GET /vqr/api/v1/development/getAnnualSocialInsuranceInfo': aboutReport(insurance),
  'POST /vqr/api/v1/development/getEntAlterInfo': list(correctionsIn, ({ item, date, before, after }) => ({
    altItem: item,
    altDate: date,
    altBefore: before,
    altAfter: after,
  })),
}
