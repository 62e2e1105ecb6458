import { ask } from '@/common/api/request'
import { ownChanges } from '@/common/ownChanges'

type CaseId = string | number
/** The field of the answer that tells whether the change was made. */
type Proof = 'data' | 'success'

/** How many cases are monitored after a change, and how many more can be. */
interface CasePlaces {
  alreadyNum?: number | null
  residueNum?: number | null
}

/** Which court cases the user monitors. */
const monitored = ownChanges<boolean>()

/**
 * Starts or stops the monitoring of cases. Returns how many are monitored now and how many more can be, or undefined
 * after a refusal.
 */
async function change(cases: CaseId[], on: boolean, by: Proof) {
  const reply = await monitored.change(cases, on, async ids => {
    const path = '/user/api/v1/supervisory/addOrDelJudicialSupervisory'
    const answer = await ask<CasePlaces | null>(path, { ids, supType: on ? 1 : 2 }, 'POST')
    return { ok: Boolean(answer.ok && answer.body[by]), places: answer.ok && answer.data }
  })
  return reply?.ok ? reply.places || {} : undefined
}

/** Whether a case is monitored. `told` is the state in the case's record, where 0 means no. */
const isOn = (id: CaseId, told?: number | null) => monitored.stateOf(id) ?? Boolean(told)

/** Stores the state from a case's record in an answer of the server. A record without `told` changes nothing. */
const learn = (id: CaseId, told: number | null | undefined, askedAt: number) =>
  monitored.learn(id, told == null ? undefined : told !== 0, askedAt)

/** Starts and stops the monitoring of court cases, and says whether a case is monitored. */
export const useCaseMonitoring = ({ by = 'data' as Proof } = {}) => ({
  isOn,
  stateOf: monitored.stateOf,
  learn,
  start: (ids: CaseId[]) => change(ids, true, by),
  stop: (ids: CaseId[]) => change(ids, false, by),
})
