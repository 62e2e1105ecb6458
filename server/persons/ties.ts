/*
 * Answers the requests about a person's ties to enterprises and about the partners who share those
 * enterprises. Ties and partners come from `../data/ties.ts`, and the functions here turn them
 * into the rows that the app expects. Present or past ties are chosen by `isQueryHistory`, which
 * the handlers read through `asksHistory`.
 */
import { aboutPerson, type Answers } from '../answers.ts'
import type { Person } from '../data/people.ts'
import { industryCodeOf, photoOf } from '../data/persons/portrait.ts'
import { partnersOf, tieKinds, tiesOf, type Partner, type Term, type Tie, type TieKind } from '../data/ties.ts'
import { facet, pageOf } from '../lists.ts'
import { enterpriseFields, enterpriseList } from './enterpriseLists.ts'

/**
 * The value 2 asks for past ties; another value or a missing field asks for present ones.
 */
const asksHistory = (asked: { isQueryHistory?: unknown }) => Number(asked.isQueryHistory) === 2

/**
 * `isRegShareholder` is 0 without a share, 1 for a present shareholder and 2 for a past one, as
 * `Number(past)` adds 1.
 */
const tieRow = ({ person, enterprise, past, positions, percent }: Tie) => ({
  ...enterpriseFields(enterprise),
  personId: person.personId,
  position: positions.join('、'),
  shareRatio: percent ?? null,
  isRegShareholder: percent ? 1 + Number(past) : 0,
})

/**
 * Serves both lists of ties, which differ only in the name of the request.
 */
const tiesAsked = (person: Person, asked: any) => tiesOf(person, asksHistory(asked), Number(asked.queryType) as TieKind)

const provinces = (ties: Tie[]) => facet(ties, ({ enterprise: { place } }) => [place.provinceCode, place.provinceName])

// prettier-ignore
const ratioLevels = [['100%', 100, 100], ['66.66%以上', 66.66, 100], ['50%以上', 50, 100], ['25%以上', 25, 100], ['5%以上', 5, 100], ['5%以下', 0, 5]]

/**
 * A post gives one record for each title, so a term with two titles gives two records with the
 * same period. A shareholding gives a single record with an empty position. Missing dates become 0
 * in the period, but `invSubConDate` keeps the date as it is.
 */
function postRecords({ kind, titles, percent, amount, from, to }: Term): object[] {
  const period = { positionType: kind, startTime: from ?? 0, endTime: to ?? 0 }
  if (kind !== tieKinds.shareholder) return titles.map(position => ({ ...period, position }))
  return [
    { ...period, position: '', shareRatio: percent, invSubConAm: amount ? `${amount}万元` : null, invSubConDate: from },
  ]
}

/**
 * `shared` must not be empty, because the first shared enterprise represents the partnership.
 * `partnerNum` counts the shared enterprises, while `relateEntNum` counts the partner's own ties.
 */
const partnerRow = ({ person, shared }: Partner) => ({
  personId: person.personId,
  personName: person.name,
  imageUrl: photoOf(person),
  industryFirstCode: industryCodeOf(person),
  partnerNum: shared.length,
  relateEntNum: tiesOf(person).length,
  representEnt: shared[0][0].enterprise.name,
  representPid: shared[0][0].enterprise.pid,
})

/** A person's share in percent. Without one, the field is empty for a legal representative and missing for others. */
const shareOf = ({ percent, kinds }: Tie) => percent ?? (kinds.includes(tieKinds.representative) ? '' : undefined)

/**
 * Each pair holds the person's own tie first and the partner's second. `shareRatio` must follow
 * the spread, since it replaces the value from `tieRow`, which is null without a share.
 */
const sharedRow = ([own, other]: Partner['shared'][number]) => ({
  ...tieRow(own),
  personName: own.person.name,
  shareRatio: shareOf(own),
  partnerPersonId: other.person.personId,
  partnerPersonName: other.person.name,
  partnerPosition: other.positions.join('、'),
  partnerShareRatio: shareOf(other),
})

export const tieAnswers: Answers = {
  ...enterpriseList('selectPersonInvestInfo', tiesAsked, tieRow, { 2: provinces }),
  ...enterpriseList('selectPersonRelateEnt', tiesAsked, tieRow, { 2: provinces }),

  'GET /vqr/person/baseInfo/selectRatioLevelStatList': () =>
    ratioLevels.map(([desc, startShareRatio, endShareRatio]) => ({ desc, startShareRatio, endShareRatio })),

  'POST /vqr/person/baseInfo/selectOfficeTimeBo': aboutPerson((person, asked) =>
    tiesOf(person, asksHistory(asked))
      .find(({ enterprise }) => enterprise.pid === asked.pid)
      ?.terms.flatMap(postRecords),
  ),

  'POST /vqr/person/baseInfo/selectPartnerList': aboutPerson((person, asked) =>
    pageOf(partnersOf(person, asksHistory(asked)), asked, partnerRow),
  ),

  'POST /vqr/person/baseInfo/selectPartnerDetail': aboutPerson((person, asked) => {
    // Both sides are needed whichever is asked for, because the counts below cover both. A partner
    // found on one side only gets an empty list for the other.
    const [present, former] = [false, true].map(
      past => partnersOf(person, past).find(partner => partner.person.personId === asked.partnerPersonId)?.shared ?? [],
    )
    // With 3 present and 1 former enterprise, `allCount` is 4, although the page shows only the
    // side asked for.
    return {
      ...pageOf(asksHistory(asked) ? former : present, asked, sharedRow),
      groupItems: {
        allCount: present.length + former.length,
        partneringCount: present.length,
        anotherCount: former.length,
      },
    }
  }),
}
