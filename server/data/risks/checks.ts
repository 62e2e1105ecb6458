// The checks of enterprises by the authorities: spot checks, which have a result, and random checks, drawn by lot.
import { daysAgo, yearOf } from '../dates.ts'
import type { Dice } from '../dice.ts'
import { ownedSource, stubsOf } from './ownedRecords.ts'
import { authorityAt } from './regulatoryRecords.ts'
import type { RiskRecord } from './riskRecords.ts'

export const checkResults = { 0: '发现问题，已责令改正', 1: '未发现问题', 2: '已整改合格' }

export const checkSources = {
  spotCheck: ownedSource(owner =>
    stubsOf(owner, 'spotCheck', { atDebtor: [13] }, ({ number }, dice) => ({
      result: (number < 3 ? number : dice.pick([0, 1, 1, 1, 2])) as keyof typeof checkResults,
    })),
  ),
  randomCheck: ownedSource(owner => stubsOf(owner, 'randomCheck', { atDebtor: [12] }, () => ({}))),
}

export type SpotCheck = ReturnType<typeof checkSources.spotCheck.all>[number]

// prettier-ignore
const subjects = [
  ['市场监督管理局', '企业公示信息'], ['市场监督管理局', '产品质量'], ['人力资源和社会保障局', '劳动用工'],
  ['生态环境局', '污染源'], ['消防救援支队', '消防安全'],
]

/** The facts in a record of each kind. Every record has a `title`, a `date` and the `authority` that made the check. */
export const checkFacts = {
  spotCheck({ owner, days, result }: SpotCheck, dice: Dice) {
    const [office, subject] = dice.pick(subjects)
    return {
      title: subject + dice.pick(['抽查', '检查']),
      date: daysAgo(days),
      authority: authorityAt(owner, office).name,
      result,
      resultName: checkResults[result],
    }
  },
  randomCheck({ owner, days }: RiskRecord, dice: Dice) {
    const [office, subject] = dice.pick(subjects)
    const year = yearOf(days)
    const planNo = `${owner.place.provinceCode}${year}${dice.digits(4)}`
    return {
      title: `${year}年${owner.industry[1].name}${subject}抽查任务`,
      date: daysAgo(days),
      authority: authorityAt(owner, office).name,
      taskNo: planNo + dice.digits(4),
      planNo,
      plan: `${year}年度${owner.place.short}${subject}“双随机、一公开”抽查计划`,
      type: dice.pick(['定向', '不定向']),
    }
  },
}
