// What all lists of a person's enterprises have in common: fields, filters and menus.
import { aboutPerson, type Answers } from '../answers.ts'
import { countOf, dimension } from '../data/dimensions.ts'
import type { Enterprise } from '../data/enterprises.ts'
import { idOf, isEnterprise } from '../data/parties.ts'
import { legalRepresentative, type Person } from '../data/people.ts'
import { tagsOf, type Tag } from '../data/profile/tags.ts'
import { enterpriseFacets, holdingFilters, statusNames } from '../enterpriseRows.ts'
import { facet, isAmong, matching, pageOf, type Bucket, type Filters } from '../lists.ts'

interface Held {
  enterprise: Enterprise
  percent?: number
}

/** The code of an enterprise's status in these lists. Two statuses have other codes than in `statusNames`. */
const statusCodeOf = ({ status }: Enterprise) => ({ 8: 5, 9: 7 })[status] ?? status

// prettier-ignore
const tagged = [
  [2, 'fengxian', '经营异常'], [2, 'fengxian', '行政处罚'], [2, 'fengxian', '严重违法'],
  [3, 'susong', '失信被执行人'], [3, 'susong', '被执行人'], [3, 'susong', '限制高消费'],
  [2, 'history', '历史被执行人'],
] as const

/**
 * The tags for an enterprise's risks. The server also sends tags for honours (`type` 4), which the app doesn't show.
 */
function riskTagsOf(enterprise: Enterprise): Tag[] {
  const risks = tagged
    .filter(([, , name]) => countOf(enterprise, name))
    .map(([type, parentPosition, name]) => ({ type, name, id: dimension(parentPosition, name).id, parentPosition }))
  const many: Tag[] = risks.length > 3 ? [{ type: 2, name: '多项风险', id: '', parentPosition: '' }] : []
  return [...risks, ...many, ...tagsOf(enterprise).filter(({ type }) => type === 4)]
}

/** The fields that all lists of a person's enterprises have in common. */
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
    tagList: riskTagsOf(enterprise),
  }
}

const { entName, industryFirstCode, cityCode, districtCode } = holdingFilters

const filters = {
  keyword: entName,
  industryFirstCode,
  cityCode,
  districtCode,
  provinceCode: ({ enterprise }, codes) => isAmong(enterprise.place.provinceCode, codes),
  entStatus: ({ enterprise }, code) => statusCodeOf(enterprise) === Number(code),
  startShareRatio: ({ percent }, bound) => Number.isNaN(Number(bound)) || percent! >= Number(bound),
  endShareRatio: ({ percent }, bound) => Number.isNaN(Number(bound)) || percent! <= Number(bound),
} satisfies Filters<Required<Held>> as Filters<Held>

const orders: Record<string, ((enterprise: Enterprise) => number) | undefined> = {
  esTime: ({ established }) => Date.parse(established),
  regCapAmt: ({ capital }) => capital,
}

function sorted<Row extends Held>(rows: Row[], { sortField, sort }: Record<string, string>) {
  const measure = orders[sortField]
  const sign = sort === 'DESC' ? -1 : 1
  return measure ? rows.toSorted((a, b) => sign * (measure(a.enterprise) - measure(b.enterprise))) : rows
}

const statuses = (rows: Held[]) =>
  facet(rows, ({ enterprise }) => [statusCodeOf(enterprise), statusNames[enterprise.status]])

/**
 * Makes the handlers for a list of enterprises and for its filter menus. `menus` adds more menus by their `statType`,
 * or replaces the usual ones.
 */
export function enterpriseList<Row extends Held>(
  service: string,
  rowsOf: (person: Person, asked: any) => Row[],
  draw: (row: Row) => object,
  menus: Record<number, (rows: Row[]) => Bucket[]> = {},
): Answers {
  const found = (person: Person, asked: any) => matching<Row>(rowsOf(person, asked), asked, filters)
  const counts: typeof menus = { 1: statuses, 2: enterpriseFacets.region, 3: enterpriseFacets.industry, ...menus }
  return {
    [`POST /vqr/person/baseInfo/${service}List`]: aboutPerson((person, asked) =>
      pageOf(sorted(found(person, asked), asked), asked, draw),
    ),
    [`POST /vqr/person/baseInfo/${service}StatList`]: aboutPerson((person, asked) =>
      counts[asked.statType]?.(found(person, asked)),
    ),
  }
}
