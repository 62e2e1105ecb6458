import { setTimeout as wait } from 'node:timers/promises'
import { whoIs } from './account/sessions.ts'
import { answers } from './api.ts'
import { employmentProject } from './data/business/policyProjects.ts'
import { notable } from './data/enterprises.ts'
import { idOf } from './data/parties.ts'
import { legalRepresentative } from './data/people.ts'

/** Requests that take long the first time, since they prepare data. A new user is likely to send them in this order. */
function slowQuestions(): [path: string, asked?: object][] {
  const { full, bank } = notable()
  const scan = '/vqr/api/v1/riskScanning'
  const search = '/search/api/v1'
  const about = ({ pid }: typeof full): [path: string, asked: object][] => [
    ['GET /vqr/api/v1/business/header', { pid }],
    ['GET /user/statistic/tab', { pid }],
    [`GET ${scan}/getRiskNumInfo`, { pid }],
    [`POST ${scan}/getOneSelfScanningInfo`, { pid }],
    [`GET ${scan}/getHistoryInfo`, { pid }],
  ]
  return [
    [`POST ${search}/middle/search`],
    ...about(full),
    ['GET /vqr/person/baseInfo/selectPersonBaseInfo', { personId: idOf(legalRepresentative(full)) }],
    ['POST /user/api/v1/pageList/searchDynamicState'],
    [`POST ${search}/middle/riskSearch`],
    [`POST ${search}/judicialCase/getBasicDataList`],
    [`POST ${search}/judicialCase/getJudicialCaseList`, { keyword: full.brand }],
    [`POST ${search}/subApplications/creditSearch`],
    [`POST ${search}/middle/trademarkSynthesis`],
    ['POST /search/patent/selectPatentList'],
    [`POST ${search}/middle/copyrightSearch`],
    [`POST ${search}/middle/newsSearch`],
    ['POST /vqr/policy/selectProjectDetail', { projectId: employmentProject().projectId }],
    ...about(bank),
    ['POST /user/statistic/groupTab', { groupId: bank.pid }],
  ]
}

let lastRequest = 0

/** Call this at every request. It pauses the warm-up for a second, so that pages load without delay. */
export function giveWay() {
  lastRequest = performance.now()
}

/** Handles the slow requests once while the server is idle, so that no user has to wait for them. */
export async function warmUp() {
  giveWay()
  await wait(0)
  const caller = { user: whoIs('sample copy warm-up').user, token: '', cid: '' }
  for (const [path, asked = {}] of slowQuestions()) {
    do await wait(100)
    while (performance.now() - lastRequest < 1000)
    await answers.get(path)!(asked, caller)
  }
}
