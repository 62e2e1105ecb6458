import { ask } from '@/common/api/request'
import { ownChanges } from '@/common/ownChanges'

type CaseId = string | number
/** The field of an answer which tells that the change was made. */
type Proof = 'data' | 'success'

/** How many cases are monitored after a change, and how many more can be. */
interface CasePlaces {
  alreadyNum?: number | null
  residueNum?: number | null
}

/** Whether the user monitors a case. */
const monitored = ownChanges<boolean>()

/** Gives the places once the change is made. */
async function change(cases: CaseId[], on: boolean, by: Proof) {
  const reply = await monitored.change(cases, on, async ids => {
    const path = '/user/api/v1/supervisory/addOrDelJudicialSupervisory'
    const answer = await ask<CasePlaces | null>(path, { ids, supType: on ? 1 : 2 }, 'POST')
    return { ok: Boolean(answer.ok && answer.body[by]), places: answer.ok && answer.data }
  })
  return reply?.ok ? reply.places || {} : undefined
}

/** `told` is what an answer says: 0 where the user doesn't monitor it. */
const isOn = (id: CaseId, told?: number | null) => monitored.stateOf(id) ?? Boolean(told)

/** Takes the state from an answer. */
const learn = (id: CaseId, told: number | null | undefined, askedAt: number) =>
  monitored.learn(id, told == null ? undefined : told !== 0, askedAt)

/** Monitoring of court cases. */
export const useCaseMonitoring = ({ by = 'data' as Proof } = {}) => ({
  isOn,
  stateOf: monitored.stateOf,
  learn,
  start: (ids: CaseId[]) => change(ids, true, by),
  stop: (ids: CaseId[]) => change(ids, false, by),
})
