/*
 * Serves the search for policy projects and its recent keywords. Projects are found by name, type,
 * department and province, sorted by age, and then filtered, counted and drawn by `searchAnswer`.
 * The region isn't a field of a project but is looked up from its place wherever it is needed.
 */
import type { Answers } from '../answers.ts'
import { policyProjects, subsidyOf, type PolicyProject } from '../data/business/policyProjects.ts'
import { daysSince } from '../data/dates.ts'
import { placeName, places } from '../data/places.ts'
import { byAge, counted, countedYears, finder, searchAnswer, wordsOf } from './hits.ts'

/** Where enterprises may apply for the project. Undefined if the project is open to the whole country. */
const regionOf = ({ place }: PolicyProject) => (place ? places.find(own => placeName(own).includes(place)) : undefined)

const dayOf = ({ publishTime }: PolicyProject) => publishTime.slice(0, 10)
const yearOf = ({ publishTime }: PolicyProject) => publishTime.slice(0, 4)

/**
 * A project without a region adds only an empty string here, because `join` skips undefined
 * values.
 */
const findProjects = finder(policyProjects, project =>
  [project.name, project.typeName, project.departmentName, regionOf(project)?.provinceName].join(' '),
)

export const policySearchAnswers: Answers = {
  'GET /user/api/v1/user/policyHistory': wordsOf(8),

  'POST /search/policy/selectPolicyList': searchAnswer<PolicyProject>({
    subType: 8,
    // An empty `sortType` becomes 1, the latest first. Without this it would count as 0, which is
    // even and puts the earliest first. Projects without a publishing time get no age and so come
    // last.
    find: (terms, sortType) =>
      byAge(findProjects(terms), sortType || 1, project => (dayOf(project) ? daysSince(dayOf(project)) : undefined)),
    filters: {
      // A project without a region fails for every province that is chosen.
      provinceCode: (project, code) => regionOf(project)?.provinceCode === String(code),
      departmentName: ({ departmentName }, name) => departmentName === name,
      year: (project, year) => yearOf(project) === String(year),
    },
    // `without` needs the key of the filter, not that of the menu: `departmentName`, not
    // `departmentNameKeyWord`. With an unknown key it returns the fully filtered rows, and the
    // menu would shrink to the chosen option.
    groups: without => ({
      provinceCode: counted(without('provinceCode').map(regionOf), place => [place?.provinceCode, place?.provinceName]),
      departmentNameKeyWord: counted(without('departmentName'), ({ departmentName }) => [
        departmentName,
        departmentName,
      ]),
      createTimeOfYear: countedYears(without('year'), yearOf),
    }),
    draw: project => ({
      projectId: project.projectId,
      projectName: project.name,
      startStatus: project.startStatus,
      displayOfSubsidyMoney: subsidyOf(project),
      typeName: project.typeName,
      displayTime: dayOf(project),
      departmentName: project.departmentName,
    }),
    marked: ['projectName', 'departmentName'],
  }),
}
