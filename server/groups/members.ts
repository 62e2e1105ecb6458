/*
 * Answers with the members of a group and with the options of the menus that filter them. Both
 * services run the same `filters` through `found`, which is what makes an option's count agree
 * with the list that it leads to. The matches for the list are then sorted, paged and turned into
 * rows, in this order, so that sorting covers all matches and not just one page.
 */
import type { Answers } from '../answers.ts'
import type { Enterprise } from '../data/enterprises.ts'
import { institutions } from '../data/forms.ts'
import type { EnterpriseGroup } from '../data/profile/groups.ts'
import { tagsOf } from '../data/profile/tags.ts'
import { beneficiariesOf, controllersOf } from '../data/shares.ts'
import { enterpriseFacets, holdingFilters, statusNames } from '../enterpriseRows.ts'
import { facet, latestFirst, matching, pageOf, type Bucket, type Filters } from '../lists.ts'
import { aboutGroup, enterpriseRow } from './rows.ts'

/**
 * The wrapper gives a member the shape that the shared filters and facets expect.
 */
type Row = { enterprise: Enterprise }

/** An enterprise's type as code and name. The name is empty for branches. */
const typeOf = ({ enterprise: { parent, form } }: Row): [string, string] =>
  parent ? ['99', ''] : [form.institution, institutions.find(({ code }) => code === form.institution)!.name]

/**
 * These five read only `enterprise`, which is why the cast holds. `invInstoFrom` and `invInstoTo`
 * read `percent`, which a row here lacks.
 */
const { entName, entStatus, industryFirstCode, provinceCode, cityCode } = holdingFilters as Filters<Row>
const filters: Filters<Row> = {
  keyword: entName,
  entStatus,
  industryFirstCode,
  provinceCode,
  cityCode,
  // The code may arrive as a number or as text. Branches are found with 99.
  entType: (row, code) => typeOf(row)[0] === String(code),
  regCapFrom: ({ enterprise: { capital } }, bound) => capital >= Number(bound),
  // A capital of 0 passes no upper bound. With `regCapTo` 500 such an enterprise is left out
  // instead of being taken for a small one.
  regCapTo: ({ enterprise: { capital } }, bound) => capital && capital <= Number(bound),
}

// prettier-ignore
const capitals = [['1,99', '100万以下'], ['100,499', '100-500万'], ['500,999', '500-1000万'], ['1000,4999', '1000-5000万'], ['5000,', '5000万以上']]

/**
 * Counts with the filters of the list itself. Both bounds are inclusive, so a capital of 499
 * belongs to `100,499` and 500 to the next option. Options without a match are dropped.
 */
const capitalFacet = (rows: Row[]) =>
  capitals
    .map(([statisticValue, statisticName]) => {
      // `5000,` has nothing after the comma, so the last option gets an empty upper bound.
      const [regCapFrom, regCapTo] = statisticValue.split(',')
      return { statisticName, statisticValue, statisticCount: matching(rows, { regCapFrom, regCapTo }, filters).length }
    })
    .filter(({ statisticCount }) => statisticCount)

/**
 * Stops at the city, as `filters` has no entry for districts.
 */
const regionFacet = (rows: Row[]) =>
  facet(
    rows,
    ({ enterprise: { place } }) => [place.provinceCode, place.provinceName],
    ({ enterprise: { place } }) => [place.cityCode, place.cityName],
  )

/**
 * The filter menus, by their `selectType`. Each menu has a function that counts its options, and the request fields
 * that it sets. These fields are emptied before the options are counted. Otherwise only the chosen option would have a
 * count.
 */
const menus: Record<number, [count: (rows: Row[]) => Bucket[], own: object] | undefined> = {
  1: [regionFacet, { provinceCode: '', cityCode: '' }],
  2: [capitalFacet, { regCapFrom: '', regCapTo: '' }],
  3: [rows => facet(rows, typeOf), { entType: '' }],
  4: [enterpriseFacets.status, { entStatus: '' }],
  5: [enterpriseFacets.industry, { industryFirstCode: '' }],
}

const found = ({ members }: EnterpriseGroup, asked: any) =>
  matching(
    members.map(enterprise => ({ enterprise })),
    asked,
    filters,
  )

/**
 * Translates the sort names of the request into fields of an enterprise. A request without a sort
 * field keeps the order of the members.
 */
const sortFields: Record<string, keyof Enterprise | undefined> = { regCap: 'capital', esDate: 'established' }

function ordered(members: Enterprise[], { sortField, sort }: any) {
  const field = sortFields[sortField]
  if (!field) return members
  // Descending is the default, and only the exact text `ASC` turns the order round. For `capital`,
  // `latestFirst` puts the largest first.
  return sort === 'ASC' ? latestFirst(members, field).reverse() : latestFirst(members, field)
}

function memberRow(member: Enterprise, { main }: EnterpriseGroup) {
  const [controller] = controllersOf(main)
  // A branch is judged by the owners of its parent. The main company's controller is looked up
  // among them by identity, and the percentage is null if they aren't there.
  const owner = beneficiariesOf(member.parent ?? member).find(({ person }) => person === controller.person)
  return {
    ...enterpriseRow(member),
    entStatusDesc: statusNames[member.status],
    tagList: tagsOf(member).map(({ name, type }) => ({ name, type })),
    controlPersonPercent: owner?.percent ?? null,
  }
}

export const memberAnswers: Answers = {
  'POST /vqr/api/v1/group/getMember': aboutGroup((group, asked) => {
    const members = found(group, asked).map(({ enterprise }) => enterprise)
    return pageOf(ordered(members, asked), asked, member => memberRow(member, group))
  }),

  'POST /vqr/api/v1/group/getMemberStat': aboutGroup((group, asked) => {
    // Without a menu for the `selectType`, `count` is undefined and the optional call below
    // answers with undefined.
    const [count, own] = menus[asked.selectType] ?? []
    // `own` has to be spread last in order to override what the request says.
    return count?.(found(group, { ...asked, ...own }))
  }),
}
