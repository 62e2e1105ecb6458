import { aboutPerson, type Answers } from '../answers.ts'
import type { Enterprise } from '../data/enterprises.ts'
import { idOf, isEnterprise } from '../data/parties.ts'
import { legalRepresentative } from '../data/people.ts'
import { industryCodeOf, photoOf } from '../data/persons/portrait.ts'
import { tagsOf } from '../data/profile/tags.ts'
import { partnersOf, tiesOf, type Partner, type Tie, type TieKind } from '../data/ties.ts'
import { pageOf } from '../lists.ts'

export const asksHistory = (asked: { isQueryHistory?: unknown }) => Number(asked.isQueryHistory) === 2

/** The lists of a person have other codes for two of the statuses. */
const statusCodeOf = ({ status }: Enterprise) => ({ 8: 5, 9: 7 })[status] ?? status

/** What every list of a person says of an enterprise. */
export function enterpriseFields(enterprise: Enterprise) {
  const { pid, name, logo, industry, capital, established } = enterprise
  const representative = legalRepresentative(enterprise)
  return {
    pid,
    entName: name,
    imgUrl: logo,
    industryFirstCode: industry[0].code,
    entStatus: statusCodeOf(enterprise),
    legalPerson: representative.name,
    legalPersonId: idOf(representative),
    isCompany: isEnterprise(representative) ? 1 : 2,
    regCapAmt: capital || null,
    regCapCur: capital ? '万人民币' : null,
    esTime: established,
    tagList: tagsOf(enterprise),
  }
}

export const tieRow = ({ person, enterprise, past, positions, percent }: Tie) => ({
  ...enterpriseFields(enterprise),
  personId: person.personId,
  position: positions.join('、'),
  shareRatio: percent ?? null,
  isRegShareholder: percent ? 1 + Number(past) : 0,
})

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

export const tieAnswers: Answers = {
  'POST /vqr/person/baseInfo/selectPartnerList': aboutPerson((person, asked) =>
    pageOf(partnersOf(person, asksHistory(asked)), asked, partnerRow),
  ),

  'POST /vqr/person/baseInfo/selectPersonRelateEntList': aboutPerson((person, asked) =>
    pageOf(tiesOf(person, asksHistory(asked), Number(asked.queryType) as TieKind), asked, tieRow),
  ),
}
