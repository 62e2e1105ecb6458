import type { Account } from '../account/accounts.ts'
import { about, refused, type Answers } from '../answers.ts'
import { visitedEnterprise } from '../data/account/visits.ts'
import { daysAgo } from '../data/dates.ts'
import { Dice } from '../data/dice.ts'
import { dimensionsOf } from '../data/dimensions.ts'
import { enterpriseOf, notable, type Enterprise } from '../data/enterprises.ts'
import { risksOf } from '../data/risks/risks.ts'
import { sharesOf } from '../data/shares.ts'
import { groupRecord, headerOf, invoiceOf } from './header.ts'
import { noteVisit } from '../account/history.ts'

/** How many profiles a user has opened on a day. The key consists of the user's telephone number and the day. */
const opened = new Map<string, number>()

/** Counts the profiles that the user opens today. Returns false if the user has reached the day's limit. */
export function isGranted({ phoneNumber }: Account) {
  const key = `${phoneNumber} ${daysAgo(0)}`
  const count = opened.get(key) ?? 0
  if (count >= (Number(process.env.SAMPLE_PROFILES_A_DAY) || Infinity)) return false
  opened.set(key, count + 1)
  return true
}

const views = new Map<Enterprise, number>()
const viewsOf = (enterprise: Enterprise) =>
  (enterprise === notable().full ? 10_000 : new Dice('views', enterprise.number).whole(0, 900)) +
  (views.get(enterprise) ?? 0)

// prettier-ignore
const charts = [
  { code: 'entGraph', name: '企业图谱' }, { code: 'equityStructure', name: '股权结构图' }, { code: 'equityPenetrate', name: '股权穿透图' },
  // An unknown chart, to test the app: it has to leave out charts that it can't draw.
  { code: 'supplyChain', name: '供应链图谱' },
  { code: 'actualController', name: '实际控制人' }, { code: 'beneficiary', name: '企业受益股东' }, { code: 'equityDistribution', name: '企业股权分布' },
]

export const enterpriseAnswers: Answers = {
  'GET /vqr/api/v1/business/checkApiNum'({ pid }, { user }) {
    const enterprise = enterpriseOf(pid)
    if (!enterprise || enterprise === notable().unknown) return refused('暂无该企业信息', '4040')
    return enterprise === notable().quota || !isGranted(user) ? refused('查询次数已达上限', '1300') : null
  },

  'GET /vqr/api/v1/business/header': about((enterprise, _, { user }) => {
    if (enterprise === notable().headless) return refused('企业信息读取失败，请稍后再试')
    views.set(enterprise, (views.get(enterprise) ?? 0) + 1)
    noteVisit(user, visitedEnterprise(enterprise))
    return headerOf(enterprise)
  }),

  'GET /vqr/api/v1/business/getEntAccessTrendList': about(enterprise => ({ entView: viewsOf(enterprise) })),
  'GET /vqr/api/v1/business/getUpdateTime': about(({ number }) => daysAgo(new Dice('update', number).whole(1, 30))),
  'GET /vqr/api/v1/business/invoice': about(invoiceOf),
  'GET /vqr/api/v1/business/getEmailAndPhone': about(() => null),
  'POST /vqr/api/v1/group/getGroupStatistic': about(groupRecord),

  'GET /user/statistic/tab': about(dimensionsOf),
  'GET /user/statistic/getGraphTab': about(enterprise => (sharesOf(enterprise).length ? charts : charts.slice(0, 1))),
  'GET /vqr/api/v1/riskScanning/getRiskNumInfo': about(risksOf),
}
