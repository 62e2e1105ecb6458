import { ask } from '@/common/api/request'
import { ownChanges } from '@/common/ownChanges'

type CaseId = string | number
/** The field of the server's answer that is truthy if monitoring has been started or stopped as requested. */
type Proof = 'data' | 'success'

/** How many court cases the user now monitors, and how many more are allowed. */
interface CasePlaces {
  alreadyNum?: number | null
  residueNum?: number | null
}

/** Stores for each court case whether the user monitors it. */
const monitored = ownChanges<boolean>()

/**
 * Starts or stops the monitoring of court cases. Returns how many cases the user now monitors and how many more are
 * allowed, or undefined if the server refuses.
 */
async function change(cases: CaseId[], on: boolean, by: Proof) {
  const reply = await monitored.change(cases, on, async ids => {
    const path = '/user/api/v1/supervisory/addOrDelJudicialSupervisory'
    const answer = await ask<CasePlaces | null>(path, { ids, supType: on ? 1 : 2 }, 'POST')
    return { ok: Boolean(answer.ok && answer.body[by]), places: answer.ok && answer.data }
  })
  return reply?.ok ? reply.places || {} : undefined
}

/** Whether the user monitors a case. `told` is the server's value from the case's record: 0 means no. */
const isOn = (id: CaseId, told?: number | null) => monitored.stateOf(id) ?? Boolean(Number(told))

/**
 * Stores whether the user monitors a case. `told` is the server's value from the case's record: 0 means no. Without a
 * value, nothing changes.
 */
const learn = (id: CaseId, told: number | null | undefined, askedAt: number) =>
  monitored.learn(id, told == null ? undefined : Number(told) !== 0, askedAt)

/** Starts and stops the monitoring of court cases, and says whether a case is monitored. */
export const useCaseMonitoring = ({ by = 'data' as Proof } = {}) => ({
  isOn,
  stateOf: monitored.stateOf,
  learn,
  start: (ids: CaseId[]) => change(ids, true, by),
  stop: (ids: CaseId[]) => change(ids, false, by),
})
