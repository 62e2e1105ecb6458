/*
 * Answers the requests behind a person's profile: the check before it opens, its head, its risk
 * summary and the record counts of its tabs. The check looks the person up itself and refuses with
 * a code, while the other answers receive the person from `aboutPerson`. The head also notes a
 * visit for the user who asks. Its tags and the tabs both come from `personDimensionsOf`, so a tag
 * agrees with the count in its tab.
 */
import type { Account } from '../account/accounts.ts'
import { noteVisit } from '../account/history.ts'
import { aboutPerson, refused, type Answers } from '../answers.ts'
import { cluesAround } from '../data/clues/clues.ts'
import { visitedPerson } from '../data/account/visits.ts'
import { groupBy } from '../data/dice.ts'
import { notable } from '../data/enterprises.ts'
import { representativeOf } from '../data/parties.ts'
import { personOf, type Person } from '../data/people.ts'
import { personDimensionsOf } from '../data/persons/dimensions.ts'
import { personRisksOf, scannedEnterprisesOf, scannedNewsOf } from '../data/persons/personRisks.ts'
import { biographyOf, industryCodeOf, photoOf } from '../data/persons/portrait.ts'
import { resumeOf, withJointRisk } from '../data/persons/resume.ts'
import { isRisk, isTip, levelNames, riskCountOf, scanItemsOf, typeOf, type Finding } from '../data/risks/findings.ts'
import { isGranted } from '../profile/enterprise.ts'

/**
 * Compares by identity, so it relies on `personOf` and `representativeOf` giving the same object
 * for the same person.
 */
const represents = (person: Person, special: keyof ReturnType<typeof notable>) =>
  representativeOf(notable()[special]) === person

// prettier-ignore
const tagTypes: Record<string, number | undefined> = {
  被执行人: 3, 失信被执行人: 3, 限制高消费: 3, 终本案件: 4, 股权冻结: 4, 股权出质: 5, 司法案件: 6, 行政处罚: 7, 税收违法: 7,
}

/**
 * A tag for each kind of risk record that the person has, and a tag without a name, to test that the app skips such
 * tags.
 */
export function personTagsOf(person: Person) {
  // The `!` requires a group at `fengxian` for each person; without it, this line would throw.
  const { children } = personDimensionsOf(person).find(({ pos }) => pos === 'fengxian')!
  const tags = children.flatMap(({ id, name, count, relCount }) => {
    // Present records win over past ones: a kind with `count` 2 and `relCount` 5 gives one tag
    // under its own name. Only a kind without present records falls through to the tag for past
    // ones, and a kind with neither gives no tag.
    if (count) return { id, name, type: tagTypes[name] ?? 15 }
    return relCount ? { id, name: `历史${name}`, type: 14 } : []
  })
  // Without a real tag the result is null, not a list that holds only the nameless one.
  return tags.length ? [...tags, { id: null, name: null, type: 3 }] : null
}

function headOf(person: Person, user: Account) {
  // Refuses before `noteVisit`, so a head that fails to load leaves no visit behind.
  if (represents(person, 'headless')) return refused('人员信息读取失败，请稍后再试')
  const { personId, name } = person
  const [imageUrl, industryFirstCode] = [photoOf(person), industryCodeOf(person)]
  noteVisit(user, visitedPerson(person))
  return {
    personId,
    personName: name,
    imageUrl,
    industryFirstCode,
    tags: personTagsOf(person),
    intro: biographyOf(person),
    totalNum: resumeOf(person).length,
    relateRiskNum: withJointRisk(resumeOf(person)),
    estateClueBaseInfoBo: { estateClueCount: cluesAround(person).length },
  }
}

/** Returns the two most frequent names among the rows, each with its number of rows. */
const largest = <Row>(rows: Row[], nameOf: (row: Row) => string) =>
  [...groupBy(rows, nameOf)]
    .map(([name, { length }]) => [name, length] as const)
    .sort((a, b) => b[1] - a[1])
    .slice(0, 2)

const byLevel = (findings: Finding[]) =>
  largest(findings, ({ level }) => levelNames[level]).map(([riskLevelName, riskNum]) => ({ riskLevelName, riskNum }))

const sentiments: Record<number, string | undefined> = { 1: '积极', 2: '中立', 3: '消极' }

function riskSummaryOf(person: Person) {
  const enterprises = scannedEnterprisesOf(person)
  const own = scanItemsOf(person)
  const related = enterprises.flatMap(enterprise => scanItemsOf(enterprise))
  // Tips of the person and of the enterprises are counted together, whereas the lists of risk
  // levels keep the two apart.
  const tips = largest([...own, ...related].filter(isTip), finding => typeOf(finding).name)
  const news = largest(scannedNewsOf(person), ({ emotion }) => sentiments[emotion] ?? '其他')
  // `relevanceTypeNum` counts the enterprises that have a risk, not their risks. `relevanceInfo`
  // is the most frequent level among those enterprises, or null if they have no risks.
  return {
    ...personRisksOf(person),
    riskTotalList: byLevel(own.filter(isRisk)),
    relevanceType: 1,
    relevanceTypeNum: enterprises.filter(riskCountOf).length,
    relevanceInfo: byLevel(related.filter(isRisk))[0] ?? null,
    hisRiskTotalList: byLevel(scanItemsOf(person, true)),
    tipsRiskTotalList: tips.map(([riskTypeName, riskNum]) => ({ riskTypeName, riskNum })),
    newsInfoList: news.map(([newsTypeName, newsNum]) => ({ newsTypeName, newsNum })),
  }
}

export const personProfileAnswers: Answers = {
  'GET /vqr/person/baseInfo/checkApiNum'({ personId }, { user }) {
    const person = personOf(personId)
    // An unknown person is refused first, so `isGranted` is asked only about a profile that could
    // open.
    if (!person || represents(person, 'unknown')) return refused('暂无该人员信息', '4040')
    return represents(person, 'quota') || !isGranted(user) ? refused('查询次数已达上限', '1300') : null
  },

  'GET /vqr/person/baseInfo/selectPersonBaseInfo': aboutPerson((person, _, { user }) => headOf(person, user)),
  'GET /vqr/api/v1/personRiskScanning/getPersonHomeStatistics': aboutPerson(riskSummaryOf),
  'GET /vqr/api/v1/person/statistic/tab': aboutPerson(personDimensionsOf),
}
