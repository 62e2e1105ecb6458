import { daysAgo } from '../dates.ts'
import { Dice, groupBy, once, remembered } from '../dice.ts'
import { dayOf, enterprises, notable, type Enterprise } from '../enterprises.ts'
import { twoDecimals } from '../numbers.ts'
import { placeName } from '../places.ts'
import { offices, topics } from './policies.ts'

/** A support programme that enterprises of a region apply for each year. */
export interface PolicyProject {
  projectId: string
  applyId: string
  name: string
  typeName: string
  gradeName: string
  departmentName: string
  /** The region whose enterprises may apply. Empty if all enterprises of the country may. */
  place: string
  publishTime: string
  /** Whether enterprises can apply: 0 not yet, 1 now, 2 no longer. */
  startStatus: number
  /** The most that the project grants, in 10,000 yuan. 0 if it gives no money. */
  amount: number
}

/** What an enterprise got from a project in one year. */
export interface Grant {
  enterprise: Enterprise
  project: PolicyProject
  year: number
  /** In 10,000 yuan. 0 if the amount wasn't made public, or if the support wasn't money. */
  amount: number
  subsidyMoney: string
  topicName: string
  /** If false, the server sends this grant without the id of its policy project. */
  linked: boolean
}

const grades = ['', '国家级', '省级', '市级', '区县级']

export const policyProjects = once(() =>
  offices.flatMap((office, row) =>
    topics.map((topic, column): PolicyProject => {
      const number = row * topics.length + column
      return {
        projectId: String(360_000 + number),
        applyId: String(460_000 + number),
        name: `${office.place}${topic.name.replace(/项目$/, '')}项目`,
        typeName: topic.type,
        gradeName: grades[office.grade],
        departmentName: office.name,
        place: office.place,
        // To test the app, the second project has no date.
        publishTime: number === 1 ? '' : `${daysAgo(20 + ((number * 41) % 108) * 9)} 00:00:00`,
        startStatus: [1, 2, 1, 0, 2][number % 5],
        amount: new Dice('project', number).pick([0, 5, 10, 20, 50, 100]),
      }
    }),
  ),
)

export const subsidyOf = ({ amount }: PolicyProject) => (amount ? `最高${amount}万元` : '政府支持')

export const policyProjectOf = (projectId: string) => policyProjects().find(project => project.projectId === projectId)

/** The policy project that has given a grant to each branch of the sample bank. */
export const employmentProject = () => policyProjects()[topics.findIndex(({ name }) => name === '稳岗就业补贴')]

const openTo = (enterprise: Enterprise) =>
  policyProjects().filter(({ place }) => placeName(enterprise.place).includes(place))

/** The policy projects for which an enterprise can apply, best match first. */
export function claimableBy(enterprise: Enterprise) {
  const { full, signs, bare } = notable()
  const dice = new Dice('claimable', enterprise.number)
  if (enterprise === bare || enterprise.parent || enterprise.status !== 1) return []
  const count = enterprise === full ? 26 : enterprise === signs ? 10 : dice.whole(0, 12)
  return dice
    .some(openTo(enterprise), count)
    .map(project => ({ project, matchScore: dice.whole(0, 20) * 5, amount: project.amount }))
    .sort((a, b) => b.matchScore - a.matchScore)
}

const moneyOf = (amount: number, dice: Dice) => (amount ? `${amount}万元` : dice.chance(0.5) ? '政府支持' : '')

/** The grants that an enterprise has got, latest first. */
export const grantsOf = remembered((enterprise: Enterprise): Grant[] => {
  const { full, bank, bare, nameless } = notable()
  const dice = new Dice('grants', enterprise.number)
  const grant = (project: PolicyProject): Grant => {
    const amount = dice.chance(0.8) ? dice.pick([0.6, 3, 5, 10, 20, 30, 50, 80, 100]) : 0
    const year = Number(dayOf(enterprise, dice.whole(1, 6) * 365).slice(0, 4))
    return {
      enterprise,
      project,
      year,
      amount,
      subsidyMoney: moneyOf(amount, dice),
      topicName: `${enterprise.brand}${project.typeName}`,
      linked: dice.chance(0.85),
    }
  }
  if (enterprise === bare) return []
  if (enterprise.parent) return enterprise.parent === bank ? [{ ...grant(employmentProject()), linked: true }] : []
  const count = enterprise === full ? 34 : enterprise === nameless ? 8 : Math.max(0, dice.whole(-3, 5))
  return dice
    .some(openTo(enterprise), count)
    .map(grant)
    .sort((a, b) => b.year - a.year)
})

const byProject = once(() =>
  groupBy(
    enterprises()
      .flatMap(grantsOf)
      .filter(({ linked }) => linked),
    ({ project }) => project,
  ),
)

/** The grants that a policy project has given. Grants whose record has no link to the project are left out. */
export const grantsFrom = (project: PolicyProject) => byProject().get(project) ?? []

/** The sum of amounts in 10,000 yuan as a text, such as "35万元". */
export const sumOf = (rows: { amount: number }[]) =>
  `${twoDecimals(rows.reduce((sum, { amount }) => sum + amount, 0))}万元`
