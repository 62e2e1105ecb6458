/*
 * Answers the requests about a person's career: the list of enterprises, the menus that filter it,
 * the details of one station and the risk records that come with it. A station joins the person to
 * one enterprise and the terms held there. The filters are derived from the same menus that supply
 * the options, so a chosen option finds the stations that were counted under it. The list is
 * filtered, then sorted, then cut into pages. Answers about a single station look it up by person
 * and enterprise, and return `noTie` if there is none.
 */
import { about, aboutPerson, refused, type Answers } from '../answers.ts'
import { financingCount } from '../data/business/financing.ts'
import { introductionOf } from '../data/business/works.ts'
import { sumOf } from '../data/dice.ts'
import { enterpriseOf, notable } from '../data/enterprises.ts'
import type { Party } from '../data/parties.ts'
import { personOf, type Person } from '../data/people.ts'
import { industryCodeOf } from '../data/persons/portrait.ts'
import { associatedRisksOf, jointRisksOf, resumeOf, withJointRisk } from '../data/persons/resume.ts'
import type { PostRisk, PostRisks, Station } from '../data/persons/resume.ts'
import { tieKinds, type Term } from '../data/ties.ts'
import { tagsOf } from '../data/profile/tags.ts'
import { statusNames } from '../enterpriseRows.ts'
import { ipPledgeRow } from '../intellect/pledges.ts'
import { facet, isAmong, matching, pageOf, type Filters } from '../lists.ts'
import { caseRow, listRow } from '../risks/riskRows.ts'
import { enterpriseFields } from './enterpriseLists.ts'

type Asked = Record<string, any>
type Option = readonly [code: number, name: string]

/**
 * Only a shareholding counts as an investment; a term of another kind counts as a post.
 */
const roleOf = ({ kind }: Term): Option => (kind === tieKinds.shareholder ? [1, '投资'] : [2, '任职'])

/**
 * The menus that filter the enterprises in a person's career. Each key is the request's field for the chosen option.
 * Each function returns the options to which an enterprise belongs. Keep the order: to get the options of a menu, the
 * app sends the menu's position as `selectType`, which is 1 for the first menu.
 */
const menus: Record<string, (station: Station) => Option[]> = {
  isOut: ({ past }) => [past ? [1, '已退出'] : [0, '当前在任']],
  // The map is keyed by the option's code, so two posts and a shareholding in one enterprise give
  // two options, not three. Without it, `facet` would count the same station twice under one role.
  roleType: ({ terms }) => [...new Map(terms.map(roleOf))],
  entStatus: ({ enterprise: { status } }) => [[status, statusNames[status]]],
  hasRelateRisk: ({ hasJointRisk }) => [hasJointRisk ? [1, '有连带风险'] : [2, '无连带风险']],
}

/**
 * One matching option is enough: an enterprise in which the person both invests and works is found
 * under either role.
 */
const filters: Filters<Station> = Object.fromEntries(
  Object.entries(menus).map(([field, optionsOf]) => [
    field,
    (station, code) => optionsOf(station).some(([own]) => isAmong(own, code)),
  ]),
)

const orders: Record<string, ((station: Station) => number) | undefined> = {
  regCap: ({ enterprise }) => enterprise.capital,
  // A missing date is parsed as an empty text, which gives NaN. `sorted` depends on that to
  // recognise a station without a start.
  jobStartTime: ({ from }) => Date.parse(from ?? ''),
}

/** Sorts by `sortField`. Enterprises without a value in this field always come last. */
function sorted(stations: Station[], { sortField, sort }: Asked) {
  // An unknown or missing `sortField` keeps the order in which the stations came.
  const valueOf = orders[sortField]
  if (!valueOf) return stations
  // Descending order negates the values: capitals of 500 and 200 rank as -500 and -200, so 500
  // comes first. A product of 0 or NaN is falsy and takes the largest rank in both directions. The
  // fallback must stay outside the multiplication, or it would be negated too and put the missing
  // values first.
  const rank = (station: Station) => valueOf(station) * (sort === 'ASC' ? 1 : -1) || Number.MAX_SAFE_INTEGER
  // Sorts a copy, because `sort` would reorder the caller's array.
  return [...stations].sort((a, b) => rank(a) - rank(b))
}

/**
 * The number adds up the records of the types, while the description names each type once, even
 * one without rows.
 */
const riskCard = (riskCategory: number, riskCategoryDesc: string, types: PostRisks[]) => ({
  riskCategory,
  riskCategoryDesc,
  riskTypeDesc: types.map(({ name }) => name).join('、'),
  riskNum: sumOf(types, ({ rows }) => rows.length),
})

const periodOf = ({ from, to }: Station) => ({ jobStartTimeDesc: from ?? null, jobEndTimeDesc: to ?? null })

/**
 * Within a term, the titles and the share form one text: the title 董事 with 12 percent becomes
 * `董事|持股12%`. A share or staff of 0 is treated like a missing one.
 */
function stationRow(station: Station) {
  const { person, enterprise, terms } = station
  const { pid, entName, regCapAmt, regCapCur } = enterpriseFields(enterprise)
  return {
    ...periodOf(station),
    pid,
    personId: person.personId,
    entName,
    entStatus: enterprise.status,
    tagList: tagsOf(enterprise),
    introduction: introductionOf(enterprise),
    participants: enterprise.staff ? String(enterprise.staff) : null,
    regCap: regCapAmt,
    regCapCur,
    enterpriseSize: enterprise.size,
    appointList: terms.map(({ titles, percent, from, to }) => ({
      jobDesc: [...titles, ...(percent ? [`持股${percent}%`] : [])].join('|'),
      startTime: from ?? null,
      endTime: to ?? null,
    })),
    riskList: [
      riskCard(1, '连带风险', jointRisksOf(person, enterprise)),
      riskCard(2, '关联风险', associatedRisksOf(enterprise)),
      { riskCategory: 3, riskCategoryDesc: '发展状况', riskTypeDesc: '融资动态', riskNum: financingCount(enterprise) },
    ],
  }
}

/**
 * Gives undefined both for an unknown person and for an enterprise outside the person's career.
 * Enterprises are compared by identity, so `enterpriseOf` must return the same object that the
 * station holds.
 */
const stationOf = (person: Person | undefined, pid: string) =>
  person && resumeOf(person).find(({ enterprise }) => enterprise === enterpriseOf(pid))

const noTie = refused('该人员与该企业没有任职或投资关系')

/**
 * Wraps an answer so that it runs only with a station that was found. The request has to name the
 * person as `personId` and the enterprise as `pid`.
 */
const aboutStation = (answer: (station: Station, asked: Asked) => unknown) => (asked: Asked) => {
  const station = stationOf(personOf(asked.personId), asked.pid)
  return station ? answer(station, asked) : noTie
}

function riskRow(risk: PostRisk, party: Party) {
  if ('parties' in risk) return caseRow(risk, party)
  // The fields of a record tell its kind: `parties` marks a case, `right` a pledge of intellectual
  // property, and a record with neither becomes a plain row.
  if (!('right' in risk)) return listRow(risk)
  const { bank } = notable()
  // The pledgee is known only by name here, so a pid is given for the bank and an empty text for
  // others.
  return { ...ipPledgeRow(risk), pledgorPid: risk.owner.pid, impOrgPid: risk.pledgee === bank.name ? bank.pid : '' }
}

function riskPage(types: PostRisks[], party: Party, asked: Asked) {
  // `Number` accepts the type as text or as a number. A type that is not among `types` gives an
  // empty page, not a refusal.
  const rows = types.find(({ riskType }) => riskType === Number(asked.riskType))?.rows ?? []
  return pageOf(rows, asked, risk => riskRow(risk, party))
}

export const resumeAnswers: Answers = {
  'POST /vqr/api/v1/person/resume/getResumePageList': aboutPerson((person, asked) =>
    pageOf(sorted(matching(resumeOf(person), asked, filters), asked), asked, stationRow),
  ),

  'POST /vqr/api/v1/person/resume/getResumeHeadInfo': aboutPerson((person, asked) => {
    // Menus are counted after filtering, so their numbers reflect the options already chosen.
    const stations = matching(resumeOf(person), asked, filters)
    // A `selectType` of 1 picks `isOut` and 4 picks `hasRelateRisk`. Outside that range, or
    // without one, the list is null but the number of stations with a joint risk is still
    // returned.
    const optionsOf = Object.values(menus)[asked.selectType - 1]
    return {
      relateRiskNum: withJointRisk(stations),
      list: optionsOf ? facet(stations.flatMap(optionsOf), option => option) : null,
    }
  }),

  'GET /vqr/api/v1/person/resume/getPersonResumeInfo': aboutStation(station => ({
    ...periodOf(station),
    personName: station.person.name,
    industryFirstCode: industryCodeOf(station.person),
    appointDesc: [...new Set(station.terms.flatMap(({ titles }) => titles))].join('、'),
    entName: station.enterprise.name,
  })),

  'POST /vqr/api/v1/person/resume/getJointRiskDimensionNumList': aboutStation(({ person, enterprise }, asked) => {
    // A category other than 2 is answered as 1, the joint risks.
    const riskCategory = Number(asked.riskCategory) === 2 ? 2 : 1
    const types = riskCategory === 2 ? associatedRisksOf(enterprise) : jointRisksOf(person, enterprise)
    return types.map(({ riskType, name, rows }) => ({
      riskCategory,
      riskType,
      riskTypeDesc: name,
      riskNum: rows.length,
    }))
  }),

  'POST /vqr/api/v1/person/resume/getJointRiskPageList'(asked) {
    // In this request `pid` is the person and `personEntPid` the enterprise, so `aboutStation`
    // with its other field names cannot be used.
    const station = stationOf(personOf(asked.pid), asked.personEntPid)
    return station ? riskPage(jointRisksOf(station.person, station.enterprise), station.person, asked) : noTie
  },

  'POST /vqr/api/v1/person/resume/getAssociatedRiskPageList': about((enterprise, asked) =>
    riskPage(associatedRisksOf(enterprise), enterprise, asked),
  ),
}
