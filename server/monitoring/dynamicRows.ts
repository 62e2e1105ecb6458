// The rows of monitoring events in the monitoring centre. They have the fields that the risk scan's rows have, and some
// more.
import { gradeNames, isRise, noticedAt, typeNameOf, type Dynamic } from '../data/dynamics.ts'
import { notable } from '../data/enterprises.ts'
import { isEnterprise, isParty, type Party } from '../data/parties.ts'
import { legalRepresentative } from '../data/people.ts'
import { industryCodeOf, photoOf } from '../data/persons/portrait.ts'
import { withoutColour } from '../data/registers/changes.ts'
import type { ShareChange } from '../data/registers/shareChanges.ts'
import type { IpPledge } from '../data/intellect/pledges.ts'
import { factsOf, type FactsOf, type RiskRecord, type SampleKind } from '../data/risks/riskRecords.ts'
import { rounded, sharesOf } from '../data/shares.ts'
import { associated, indexRow } from '../risks/indexRows.ts'

/** The parties of a court case. An enterprise or a person without a profile has the `isCompany` 0. */
const partiesOf = ({ roles }: FactsOf<'filingInformation'>) => ({
  partiesEntityList: roles.map(([partyTypeCode, named]) => ({
    partyTypeCode,
    partiesEpEntEntities: named.map(one => (isParty(one) ? associated(one) : { entName: one.name, isCompany: 0 })),
  })),
})

/**
 * The text has no time zone, so this is ten o'clock in the server's local time, in milliseconds.
 * An empty day gives null, where parsing it would give NaN.
 */
const atTen = (day: string) => (day ? new Date(`${day}T10:00`).getTime() : null)

/** Fields that rows have in the monitoring centre, but not in the risk scan. For a person, some fields differ. */
const recordFields: { [Kind in SampleKind]?: (facts: FactsOf<Kind>, ofPerson: boolean) => object } = {
  // The same day that the record holds as `date` is repeated under the name used here, next to the
  // parties.
  judgmentDocuments: facts => ({ ...partiesOf(facts), refereeDateTime: facts.date }),
  filingInformation: partiesOf,
  opencourt: (facts, ofPerson) => ({ ...partiesOf(facts), ...(ofPerson && { courtDate: facts.time }) }),
  courtAnnouncement: partiesOf,
  deliveryAnnouncement: (facts, ofPerson) => ({ ...partiesOf(facts), ...(ofPerson && { issueDateTime: facts.date }) }),
  // The same text goes under one of two names, depending on whether the row is about a person or
  // an enterprise.
  dishonestExecutor: ({ conduct }, ofPerson) => ({ [ofPerson ? 'enfSituation' : 'illegalAction']: conduct }),
  // An enterprise's row gets nothing extra here.
  equityfreeze: ({ referenceNo }, ofPerson) => (ofPerson ? { executeNo: referenceNo } : {}),
  judicialAuction: ({ date, end }) => ({ startDate: atTen(date), endDate: atTen(end) }),
  randomCheck: ({ taskNo }) => ({ caseName: taskNo }),
  simpleNotice: ({ date, to }) => ({ formatStartTime: date, formatEndTime: to }),
}

/**
 * The extra fields are spread last, so they replace fields of the same name from `indexRow`. A
 * kind without an entry in `recordFields` adds nothing, because spreading undefined has no effect.
 */
const recordRow = <Kind extends SampleKind>(record: RiskRecord<Kind>, party: Party) => ({
  ...indexRow(record, party),
  ...recordFields[record.kind]?.(factsOf(record), !isEnterprise(party)),
})

/**
 * Compares the texts before and after a change, which list names separated by "；", and shapes the
 * row by the type's code. `contentOf` calls this only for a dynamic with a `change`, which the `!`
 * relies on.
 */
function changeRow({ party, code, change }: Dynamic) {
  const { enterprise, date, before: altBefore } = change!
  // This has to come before the split, because the names are compared as whole strings below.
  const altAfter = withoutColour(change!.after)
  const row = { altBefore, altAfter, altTime: date, entName: enterprise.name }
  const [before, after] = [altBefore.split('；'), altAfter.split('；')]
  // If "甲；乙" becomes "乙；丙", `left` is ["甲"] and `joined` is ["丙"]. A name on both sides is in
  // neither list.
  const [left, joined] = [before.filter(name => !after.includes(name)), after.filter(name => !before.includes(name))]

  // The stock fields take just the first name of each list, while the other two take all of them.
  // If nobody left or joined, the lists are empty.
  if (code === 1105)
    return {
      ...row,
      downStock: left.slice(0, 1).map(invName => ({ invName })),
      riseStock: joined.slice(0, 1).map(invName => ({ invName })),
      addStockholder: joined.map(stockholderName => ({ stockholderName })),
      quitStockholder: left.map(stockholderName => ({ stockholderName })),
    }
  // A person's row ends here, so the cases for 1103 and 1107 below are reached only for
  // enterprises. The case for 1105 above applies to both.
  if (!isEnterprise(party)) {
    // This is the share held now, used for before and after alike, since the change isn't one of
    // shares. It is undefined if the person holds none.
    const share = sharesOf(enterprise).find(({ holder }) => holder === party)?.percent
    // The last two characters of the type's name are cut off, because the sentence brings its own
    // verb: a name of seven characters leaves five.
    const altMsg = `${enterprise.name}的${typeNameOf(code).slice(0, -2)}由${altBefore}变更为${altAfter}`
    return { ...row, altMsg, beforeShareRatio: share, afterShareRatio: share }
  }
  // This `altItem` replaces the type's name, since `dynamicRow` spreads the content after it.
  if (code === 1103) return { ...row, altItem: isRise(change!) ? '注册资本增加' : '注册资本减少' }
  // The sentence about a departure is added only if an odd number of people left, so 1 or 3 but
  // not 0 or 2. `left[0]` therefore exists whenever it is used.
  if (code === 1107)
    return {
      ...row,
      brief: `现任主要人员为${after.join('、')}`,
      ...(left.length % 2 && { referenceNo: enterprise.name, associatedChange: `${left[0]}不再担任该企业的职务` }),
    }
  return row
}

/**
 * An enterprise gets the state after the change, a person the shares before and after. With a
 * capital of 500 and a share of 20 percent, `amount` is 500 * 20 / 100 = 100.
 */
const shareChangeRow = ({ enterprise, before, after }: ShareChange, party: Party) =>
  isEnterprise(party)
    ? {
        investmentBO: {
          entName: enterprise.name,
          amount: rounded((enterprise.capital * after) / 100),
          insto: after,
          legalPersonDesc: legalRepresentative(enterprise).name,
          regCap: `${enterprise.capital}万元人民币`,
        },
      }
    : { entName: enterprise.name, beforeShareRatio: before, afterShareRatio: after }

/**
 * The application number is preferred and the registration number is used if there is no right or
 * it has no such number. The pledgee has an id only if its name is that of the sample's bank.
 */
const pledgeRow = ({ owner, name, kind, right, regNo, pledgor, pledgee, date, until }: IpPledge) => ({
  caseName: name,
  regOrgDesc: right?.applyNo ?? regNo,
  priClaSecType: kind,
  pledgor,
  pledgorPid: owner.pid,
  impOrg: pledgee,
  impPid: pledgee === notable().bank.name ? notable().bank.pid : '',
  equPleDateTime: date,
  startDateTime: date,
  endDateTime: until,
})

/**
 * The first filled field decides which content the row has. A dynamic with none of them yields
 * undefined, which `dynamicRow` can spread without effect.
 */
function contentOf(dynamic: Dynamic) {
  const { party, record, change, shareChange, pledge, financing, announcement } = dynamic
  if (record) return recordRow(record, party)
  if (change) return changeRow(dynamic)
  if (shareChange) return shareChangeRow(shareChange, party)
  if (pledge) return pledgeRow(pledge)
  if (announcement) return { caseName: announcement.annoTitle, pubLocalDate: announcement.annoDate }
  return (
    financing && {
      caseName: financing.projectName,
      planNo: financing.projectId,
      content: financing.fundNames,
      court: financing.currentStage,
      title: financing.investAmount,
    }
  )
}

/**
 * An enterprise must have at least one industry, as the first is read without a check. A person's
 * `pid` is empty, and the id is in `personId` instead.
 */
const subjectOf = (party: Party) =>
  isEnterprise(party)
    ? { isCompany: 1, pid: party.pid, entName: party.name, url: party.logo, industryFirstCode: party.industry[0].code }
    : {
        isCompany: 2,
        pid: '',
        personId: party.personId,
        personName: party.name,
        url: photoOf(party),
        industryFirstCode: industryCodeOf(party),
      }

/**
 * The order of the spreads matters. The content may replace the type's name in `altItem`, and the
 * subject then replaces the `entName` of the content for an enterprise. A person has no `entName`,
 * so there the enterprise named by the content stays.
 */
export const dynamicRow = (dynamic: Dynamic) => ({
  altItem: typeNameOf(dynamic.code),
  ...contentOf(dynamic),
  ...subjectOf(dynamic.party),
  detailId: dynamic.id,
  riskType: dynamic.code,
  riskLevel: dynamic.level,
  riskLevelName: gradeNames[dynamic.level],
  updateDateTime: noticedAt(dynamic),
})
