/*
 * Answers requests about policy subsidies from two sides: the projects an enterprise can claim or
 * has obtained, and the enterprises approved for one project. The first side finds its enterprise
 * through `about`, the second its project through `aboutProject`. Grants from either side pass
 * through the same `grantFilters` and are then paged into rows or counted into menus. The user's
 * account matters in two places: it tells whether a claimable project is collected, and it
 * receives a visit when a project's details are opened.
 */
import type { Account } from '../account/accounts.ts'
import { noteVisit } from '../account/history.ts'
import { about, refused, type Answers, type Caller } from '../answers.ts'
import { policyKey } from '../data/account/collected.ts'
import { visited } from '../data/account/visits.ts'
import { placeName } from '../data/places.ts'
import {
  claimableBy,
  grantsFrom,
  grantsOf,
  policyProjectOf,
  subsidyOf,
  sumOf,
  type Grant,
  type PolicyProject,
} from '../data/business/policyProjects.ts'
import { enterpriseFacets } from '../enterpriseRows.ts'
import { facet, latestFirst, matching, pageOf, type Bucket, type Filters } from '../lists.ts'

/**
 * Does for projects what `about` does for enterprises: it looks up the project by `projectId` and
 * refuses an unknown one, so the wrapped answer can rely on having a project.
 */
const aboutProject =
  (answer: (project: PolicyProject, asked: any, caller: Caller) => unknown) => (asked: any, caller: Caller) => {
    const project = policyProjectOf(asked.projectId)
    return project ? answer(project, asked, caller) : refused('该项目不存在或已下架')
  }

/**
 * The key includes the collect type, 2 for projects, so a policy collected under the same id
 * doesn't count.
 */
const isCollected = (user: Account, projectId: string) => user.collected().has(policyKey(2, projectId))

/**
 * An enterprise with several grants from the project counts once in `haveApprovedCount`, as the
 * set holds enterprises: three grants to two enterprises give 2. `companyName` comes from the
 * first grant and is empty if there is none.
 */
function claimableRow({ project, matchScore }: ReturnType<typeof claimableBy>[number], user: Account) {
  const { projectId, applyId, name, typeName, gradeName, departmentName, publishTime } = project
  const approved = grantsFrom(project)
  return {
    projectId,
    applyId,
    projectName: name,
    typeName,
    gradeName,
    departmentName,
    matchScore,
    subsidyMoney: subsidyOf(project),
    collectStatus: isCollected(user, projectId) ? 1 : 2,
    companyName: approved[0]?.enterprise.name ?? '',
    haveApprovedCount: new Set(approved.map(({ enterprise }) => enterprise)).size,
    pubDate: publishTime.slice(0, 10),
  }
}

/**
 * A grant that isn't linked is sent without a project id, though its other project fields stay
 * filled in.
 */
const obtainedRow = ({ project, linked, subsidyMoney, year, topicName }: Grant) => ({
  projectId: linked ? project.projectId : '',
  projectName: project.name,
  typeName: project.typeName,
  gradeName: project.gradeName,
  departmentName: project.departmentName,
  subsidyMoney,
  dataYear: String(year),
  topicName,
})

/**
 * The code comes from the first level of the industry but the name from the third, so the two
 * don't describe the same level.
 */
const approvedRow = ({ enterprise, subsidyMoney, year }: Grant) => ({
  pid: enterprise.pid,
  entName: enterprise.name,
  imgUrl: enterprise.logo,
  firstIndustryCode: enterprise.industry[0].code,
  registerArea: placeName(enterprise.place),
  subsidyMoney,
  industryName: enterprise.industry[2].name,
  dataYear: String(year),
})

/**
 * The keys are names of request fields. The wanted year is converted because a grant's year is a
 * number, while requests may send it as text.
 */
const grantFilters: Filters<Grant> = {
  projectName: ({ project }, word) => project.name.includes(String(word).trim()),
  dataYear: ({ year }, wanted) => year === Number(wanted),
  provinceCode: ({ enterprise }, code) => enterprise.place.provinceCode === code,
  cityCode: ({ enterprise }, code) => enterprise.place.cityCode === code,
  countyCode: ({ enterprise }, code) => enterprise.place.districtCode === code,
  firstIndustryCode: ({ enterprise }, code) => enterprise.industry[0].code === code,
  secondIndustryCode: ({ enterprise }, code) => enterprise.industry[1].code === code,
}

const statsOf = (grants: Grant[]) => ({ haveSubsidyCount: grants.length, haveTotalSubsidyMoney: sumOf(grants) })

/**
 * Counts grants, not enterprises, just as the list of approved enterprises has one row for each
 * grant, so the totals agree. It gets all grants of a project, whereas the counts by region first
 * apply the chosen industry.
 */
const byIndustry = (grants: Grant[]) =>
  facet(
    grants,
    ({ enterprise: { industry } }) => [industry[0].code, industry[0].name],
    ({ enterprise: { industry } }) => [industry[1].code, industry[1].name],
  )

export const subsidyAnswers: Answers = {
  'POST /vqr/policy/selectPolicySubsidyStat': about(enterprise => {
    const claimable = claimableBy(enterprise)
    return {
      canApplySubsidyCount: claimable.length,
      canApplySubsidyAmount: sumOf(claimable),
      ...statsOf(grantsOf(enterprise)),
    }
  }),

  'POST /vqr/policy/selectCanApplyPolicyList': about((enterprise, asked, { user }) => {
    // The menu is counted on this unfiltered list, so its options and counts stay the same
    // whichever type is chosen.
    const all = claimableBy(enterprise)
    const everything: Bucket = { statisticName: '全部', statisticValue: '', statisticCount: all.length }
    return {
      bos: pageOf(
        matching(all, asked, { typeName: ({ project }, typeName) => project.typeName === typeName }),
        asked,
        row => claimableRow(row, user),
      ),
      statBos: [everything, ...facet(all, ({ project }) => [project.typeName, project.typeName])],
    }
  }),

  'POST /vqr/policy/selectHaveApplyPolicyListInfo': about((enterprise, asked) => {
    // The filters narrow the page but not the statistics: if 3 of 12 grants match,
    // `haveSubsidyCount` is still 12.
    const all = grantsOf(enterprise)
    return { pageData: pageOf(matching(all, asked, grantFilters), asked, obtainedRow), statInfo: statsOf(all) }
  }),

  'POST /vqr/policy/selectHaveApplyProjectInfoStatList': about((enterprise, asked) =>
    latestFirst(facet(matching(grantsOf(enterprise), asked, grantFilters), 'year'), 'statisticName'),
  ),

  'POST /vqr/policy/selectProjectDetail': aboutProject((project, _, { user }) => {
    const { projectId, name, publishTime, gradeName, departmentName } = project
    // `aboutProject` has already refused unknown ids, so a visit is noted only for a project that
    // exists.
    noteVisit(user, visited(6, projectId, name, { collectType: 2 }))
    // Amounts are taken from each grant, but enterprises are counted once: grants of 30, 50 and 20
    // to two enterprises give 50万元 as the highest amount and a count of 2. The 0 in `Math.max`
    // keeps the result from being -Infinity when there are no grants.
    const grants = grantsFrom(project)
    return {
      projectBaseInfo: { name, publishTime: publishTime || null, gradeName, departmentName },
      statInfoBo: {
        subsidizeTotalAmount: sumOf(grants),
        singleMaxAmount: `${Math.max(0, ...grants.map(({ amount }) => amount))}万元`,
        subsidizeEntCount: new Set(grants.map(({ enterprise }) => enterprise)).size,
      },
    }
  }),

  'POST /vqr/policy/selectProjectHavGetEntInfo': aboutProject((project, asked) =>
    pageOf(matching(grantsFrom(project), asked, grantFilters), asked, approvedRow),
  ),

  'POST /vqr/policy/selectProjectHavGetEntStatInfo': aboutProject(
    (project, { statType, firstIndustryCode, secondIndustryCode }) =>
      Number(statType) === 1
        ? byIndustry(grantsFrom(project))
        : enterpriseFacets.region(
            matching(grantsFrom(project), { firstIndustryCode, secondIndustryCode }, grantFilters),
          ),
  ),
}
