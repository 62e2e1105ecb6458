// Risk records in the dialect of the scan, monitoring and the searches: `detailId`, `filedDateTime`, `associatedSubject`.
import { idOf, isEnterprise, type Named, type Party } from '../data/parties.ts'
import { factsOf, recordId, type FactsOf, type RiskRecord, type SampleKind } from '../data/risks/riskRecords.ts'
import { nameKey } from './riskRows.ts'

function associated(named: Named) {
  const { name, ...key } = nameKey(named)
  return { entName: name, ...key }
}

const pidOf = (named: Named) => (isEnterprise(named) ? named.pid : '')

const enforcement = ({ referenceNo, court, filed, debtor, amount }: FactsOf<'executor'>) => ({
  referenceNo,
  court,
  filedDateTime: filed,
  inv: debtor.name,
  pid: pidOf(debtor),
  enfObject: amount,
})

const listing = ({ title, reason, authority, date }: FactsOf<'seriousLllegality'>) => ({
  court: title,
  speReason: reason,
  decOrg: authority,
  abnormalDateTime: date,
})

/** `party` is whose list the row stands in. */
const indexFields: { [Kind in SampleKind]?: (facts: FactsOf<Kind>, party: Party) => object } = {
  executor: enforcement,
  dishonestExecutor: facts => ({ ...enforcement(facts), pubLocalDate: facts.date }),
  finalCase: facts => ({ ...enforcement(facts), unPerFormPart: facts.unpaid, endDateTime: facts.date }),
  restrictHighconsumption: facts => ({
    ...enforcement(facts),
    caseName: facts.referenceNo,
    associatedSubject2: isEnterprise(facts.debtor) ? [associated(facts.debtor)] : [],
    person: facts.representative ? [facts.representative.name] : [],
    associatedSubject: facts.applicant ? [associated(facts.applicant)] : null,
    pubLocalDate: facts.date,
  }),
  equityfreeze: facts => ({
    ...enforcement(facts),
    caseName: facts.referenceNo,
    froAm: facts.frozenAmount,
    froStateCn: `股权冻结/${facts.state}`,
    startDateTime: facts.from,
    endDateTime: facts.to,
    issueDateTime: facts.date,
  }),
  judicialAuction: ({ title, price, date, end, court }) => ({
    caseName: title,
    price,
    startDateTime: date,
    endDateTime: end,
    court,
  }),
  seriousLllegality: listing,
  businessAnomaly: listing,
  administrativePenalty: facts => ({
    caseName: facts.title,
    illegalAction: facts.conduct,
    judgeResult: facts.decision,
    unPerFormPart: facts.amount || null,
    authParty: facts.authority,
    penaltyDateTime: facts.date,
  }),
  taxViolations: ({ title, type, decision, authority, date }) => ({
    caseName: title,
    brief: type,
    judgeResult: decision,
    authOrg: authority,
    pubLocalDate: date,
  }),
  taxArrears: ({ title, balance, amount, authority, date }) => ({
    taxType: title,
    totalAmount: balance,
    currentAmout: amount,
    currentAmount: amount,
    authOrg: authority,
    pubDate: date,
  }),
  simpleNotice: ({ enterprise, authority, date, to }) => ({
    caseName: enterprise.name,
    pid: enterprise.pid,
    regOrgDesc: authority,
    startDateTime: date,
    endDateTime: to,
  }),
  chattelMortgage: facts => ({
    subtitle: facts.serial,
    status: facts.isValid ? 1 : 2,
    pid: facts.mortgagor.pid,
    searchAssociatedEntNames: [facts.mortgagee.name],
    searchAssociatedEntNames2: [facts.mortgagor.name],
    searchAssociatedEntNames3: facts.collateral.length
      ? [...new Set(facts.collateral.map(({ owner }) => owner.name))]
      : null,
    startDateTime: facts.from,
    endDateTime: facts.to,
    priClaSecAm: facts.amount,
    regCapCurCn: '人民币',
    equPleDateTime: facts.date,
  }),
  equityPledge: ({ title, status, pledgor, pledgee, amount, date }, party) => ({
    caseName: title,
    status,
    pledgor: pledgor.name,
    // An enterprise's list opens it as an enterprise, a person's as a person.
    pledgorPid: isEnterprise(pledgor) === isEnterprise(party) ? idOf(pledgor) : '',
    impOrg: pledgee.name,
    impPid: pidOf(pledgee),
    impAm: amount,
    regCapCurCn: '万元人民币',
    equPleDateTime: date,
  }),
}

export const indexRow = <Kind extends SampleKind>(record: RiskRecord<Kind>, party: Party) => ({
  detailId: recordId(record),
  industryFirstCode: isEnterprise(party) ? party.industry[0].code : '',
  ...indexFields[record.kind]?.(factsOf(record), party),
})
