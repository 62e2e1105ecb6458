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

/** What the user started (1) or stopped (0), by case. */
const changes = ownChanges<number>()
const underway = new Set<string>()

/** Gives the places once the change is made. While one of the cases is being changed, nothing is sent. */
async function change(ids: CaseId[], on: boolean, by: Proof) {
  const keys = ids.map(String)
  if (keys.some(key => underway.has(key))) return undefined
  for (const key of keys) underway.add(key)
  const answer = await ask('/user/api/v1/supervisory/addOrDelJudicialSupervisory', { ids, supType: on ? 1 : 2 }, 'POST')
  for (const key of keys) underway.delete(key)
  if (!answer.ok || !answer.body[by]) return undefined
  for (const key of keys) changes.note(key, Number(on))
  return (answer.data ?? {}) as CasePlaces
}

/** 1 while the user monitors a case, 0 while not; `told` is what an answer says. */
const statusOf = (id: CaseId, told?: number | null) => changes.stateOf(String(id)) ?? Number(told ?? 0)

/** Takes the state from an answer that was asked for after the user's last change. */
const learn = (id: CaseId, told: number | null | undefined, askedAt: number) =>
  changes.learn(String(id), Number(told ?? 0), askedAt)

/** Monitoring of court cases. */
export const useCaseMonitoring = ({ by = 'data' as Proof } = {}) => ({
  statusOf,
  learn,
  start: (ids: CaseId[]) => change(ids, true, by),
  stop: (ids: CaseId[]) => change(ids, false, by),
})
