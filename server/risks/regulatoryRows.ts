// Rows for lists of regulatory records, and the additional fields of their detail pages.
import { daysAgo } from '../data/dates.ts'
import type { Enterprise } from '../data/enterprises.ts'
import { idOf, isEnterprise, isParty } from '../data/parties.ts'
import { legalRepresentative } from '../data/people.ts'
import { cardNumberOf } from '../data/risks/courtTexts.ts'
import { pledgeStates } from '../data/risks/regulatoryRecords.ts'
import type { FactsOf, RiskRecord } from '../data/risks/riskRecords.ts'
import { registrationOf } from '../registers/registration.ts'

/**
 * Zero becomes null, so that no amount is shown, and 2500 becomes the text `2500`. Code that adds
 * these up must convert them back to numbers.
 */
const money = (amount: number) => (amount ? String(amount) : null)
/**
 * An empty list joins to an empty text, which `||` turns into null.
 */
const names = (people: { name: string }[]) => people.map(({ name }) => name).join('，') || null
const named = ({ name, pid }: Enterprise) => ({ entName: name, pid })

/**
 * Shared by abnormal listings and serious violations, which differ in the names of their date
 * fields. A listing without a `removal` is still in force and has null in the removal fields.
 */
const listing = ({ reason, authority, removal }: FactsOf<'seriousLllegality'>) => ({
  speReason: reason,
  decOrg: authority,
  removeSpeReason: removal?.reason ?? null,
  removeDecOrg: removal?.authority ?? null,
})

export const regulatoryFields = {
  administrativePenalty: (facts: FactsOf<'administrativePenalty'>) => ({
    penaltyNo: facts.title,
    illegalAction: facts.conduct,
    penaltyContent: facts.decision,
    forfeit: money(facts.amount),
    authParty: facts.authority,
    penaltyDate: facts.date,
  }),
  businessAnomaly: (facts: FactsOf<'businessAnomaly'>) => ({
    ...listing(facts),
    annoName: facts.title,
    abnormalDate: facts.date,
    removeAbnormalDate: facts.removal?.date ?? null,
  }),
  seriousLllegality: (facts: FactsOf<'seriousLllegality'>) => ({
    ...listing(facts),
    abnTime: facts.date,
    removeAbnTime: facts.removal?.date ?? null,
  }),
  taxViolations: ({ authority, conduct, decision, date }: FactsOf<'taxViolations'>) => ({
    authority,
    mainCase: conduct,
    punishment: decision,
    pubDate: date,
  }),
  // `totalAmount` is the balance still owed, while `currentAmout` is the amount of this record.
  // The sum above the list adds up `amount`, not the balance.
  taxArrears: (facts: FactsOf<'taxArrears'>) => ({
    taxType: facts.title,
    totalAmount: facts.balance,
    currentAmout: facts.amount,
    authOrg: facts.authority,
    pubDate: facts.date,
  }),
  // Several items of collateral can have the same owner. The set holds owner objects, so three
  // items with two owners give two names. `mortStatus` and `mortStatusName` both come from
  // `isValid` and must stay in step.
  chattelMortgage: (facts: FactsOf<'chattelMortgage'>) => ({
    mortName: facts.mortgagee.name,
    mortStatus: facts.isValid ? 1 : 2,
    mortStatusName: facts.isValid ? '有效' : '已注销',
    pid: facts.mortgagor.pid,
    pledgerName: facts.mortgagor.name,
    own: names([...new Set(facts.collateral.map(({ owner }) => owner))]),
    pefPerForm: facts.from,
    pefPerTo: facts.to,
    priClaSecAm: facts.amount,
    regCapCurCn: '万元人民币',
    regDate: facts.date,
  }),
  // `isCompany` is 1 or 2 here, while the rows of court records use 1 or 0 under the same name, so
  // the two can't share a helper. It describes the pledgor, not the pledgee.
  equityPledge: ({ title, status, pledgor, pledgee, amount, date }: FactsOf<'equityPledge'>) => ({
    equityNo: title,
    status,
    pledgor: pledgor.name,
    pledgorPid: idOf(pledgor),
    isCompany: isEnterprise(pledgor) ? 1 : 2,
    impOrg: pledgee.name,
    impPid: idOf(pledgee),
    impAm: amount,
    regCapCurCn: '万元人民币',
    equPleDate: date,
  }),
  // Leaders and members are separate texts, and either is null if it has no people.
  liquidation: ({ leaders, members }: FactsOf<'liquidation'>) => ({
    memLeader: names(leaders),
    memName: names(members),
  }),
  simpleNotice: (facts: FactsOf<'simpleNotice'>) => ({
    ...named(facts.enterprise),
    regOrgDesc: facts.authority,
    noticeFromDate: facts.date,
    noticeToDate: facts.to,
    annoResult: facts.result,
  }),
}

/**
 * Income that was confiscated is apart from the fine in the row. If there was none, the field is
 * null and not `0`.
 */
export const penaltyPage = ({ owner }: RiskRecord, facts: FactsOf<'administrativePenalty'>) => ({
  ...named(owner),
  illegalIncome: money(facts.confiscated),
  releaseDate: facts.published,
  illegalType: facts.type,
  penaltyBasis: facts.basis,
})

/**
 * Four fields are picked from the registration by name, so the rest of it doesn't end up in the
 * answer.
 */
export function taxViolationPage({ owner }: RiskRecord, { type }: FactsOf<'taxViolations'>) {
  const { entName, uncid, orgCode, dom } = registrationOf(owner)
  return { entName, uncid, orgCode, dom, caseKind: type }
}

/**
 * The licence number and the address are those of the mortgagee, while the row names the
 * mortgagor. The comment is empty as long as the mortgage is valid, and otherwise agrees with the
 * 已注销 of the row.
 */
export const mortgagePage = (_: RiskRecord, facts: FactsOf<'chattelMortgage'>) => ({
  regOrgCn: facts.authority,
  mortNo: facts.serial,
  blicType: '企业法人营业执照',
  blicNo: facts.mortgagee.code,
  mortLoc: facts.mortgagee.seat,
  priClaSecTypeCn: '借贷合同',
  warCov: '主债权及利息、违约金、损害赔偿金和实现抵押权的费用',
  comments: facts.isValid ? '' : '主债权消灭，已办理注销登记',
  mortGuaranteesList: facts.collateral.map(({ name, owner, state, remark }) => ({
    guaranteeName: name,
    own: owner.name,
    ownPid: owner.pid,
    guaranteeHash: state,
    commtnes: remark,
  })),
})

/**
 * `pledgee` can be something that isn't a party and has no card number, so it is checked first.
 * The pledgor needs no such check.
 */
export const pledgePage = (_: RiskRecord, { status, pledgor, pledgee }: FactsOf<'equityPledge'>) => ({
  statusName: pledgeStates[status],
  pledBlicNo: cardNumberOf(pledgor),
  impOrgBlicNo: isParty(pledgee) ? cardNumberOf(pledgee) : '',
})

/**
 * Some registration fields change their names on the way out: `uncid` is sent as `unicd` and `dom`
 * as `address`. The client reads these names, so they must not be aligned with the other pages.
 */
export function taxArrearsPage({ owner }: RiskRecord) {
  const { qualification, uncid, legalPerson, dom: address } = registrationOf(owner)
  // The number belongs to the legal representative, not to the enterprise.
  const creditNo = cardNumberOf(legalRepresentative(owner))
  return { ...named(owner), qualification, unicd: uncid, legalPerson, creditNo, address }
}

/**
 * `days` counts back from today, so adding 2 gives an earlier date: for a notice from 10 days ago,
 * the application was 12 days ago.
 */
export const simpleNoticePage = ({ owner, days }: RiskRecord) => ({
  uncid: owner.creditCode,
  applicationDate: daysAgo(days + 2),
})
