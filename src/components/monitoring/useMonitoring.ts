import { reactive, shallowRef } from 'vue'
import { ask } from '@/common/api/request'
import { ownChanges } from '@/common/ownChanges'
import { showToast } from '@/kit/dialogs'
import { readStorage } from '@/kit/storage'
import { SETTLING, tellMonitoringChange } from './monitoringChange'

/** Whether the user monitors an enterprise or a person. */
const monitored = ownChanges<boolean>(SETTLING)

interface MonitoredPerson {
  personId: string
  personName: string
}

/** An enterprise's `pid`, or a person. */
export type Monitored = string | MonitoredPerson

const idOf = (subject: Monitored) => (typeof subject === 'string' ? subject : subject.personId)

/** The start that waits for the user to choose a group. */
export interface GroupChoice {
  /** That of an enterprise, or a `personId`. */
  pid: string
  isCompany: 1 | 2
  /** The first group is marked whenever the groups arrive. */
  marksFirst: boolean
  start(): Promise<boolean>
  close(): void
}

const askToChange = (subject: Monitored, supType: 1 | 2) =>
  typeof subject === 'string'
    ? ask('/user/api/v1/supervisory/addOrDeleteSupervisory', { pid: subject, supType })
    : ask('/user/api/v1/personSupervisory/addOrDeletePersonSupervisory', {
        personId: subject.personId,
        supType,
        personName: subject.personName,
      })

/** Tells all lists and pages whose monitoring the server has just started or stopped. */
export function noteChange(ids: string[], on: boolean) {
  for (const id of ids) monitored.note(id, on)
  tellMonitoringChange()
}

async function change(subject: Monitored, on: boolean, toast: string, onAnswer?: (quota: Quota | null) => void) {
  const answer = await monitored.change([idOf(subject)], on, () => askToChange(subject, on ? 1 : 2))
  if (!answer?.ok) return false
  tellMonitoringChange()
  onAnswer?.(answer.data)
  showToast(toast)
  return true
}

/** Whether the user monitors the subject of an id; `concern` is what its record says. */
const isOn = (pid: string, concern?: number) => monitored.stateOf(pid) ?? concern === 1

/** Takes the states from an answer. A record whose `concern` is neither 1 nor 0 doesn't tell. */
function learn(records: { pid?: string; concern?: number | null }[], askedAt: number) {
  for (const { pid, concern } of records)
    if (pid && (concern === 1 || concern === 0)) monitored.learn(pid, concern === 1, askedAt)
}

export interface Quota {
  total?: number | null
  residualMonitoringNum?: number | null
}

export interface MonitoringOptions {
  /** The sheet of groups opens with the first one marked. */
  marksFirst?: boolean
  /** The toast after a stop. */
  stopped?: string
  /** No group is asked for, whatever the user has set. */
  noGroup?: boolean
  /** Hears how many enterprises are monitored after a start, and how many more may be. */
  onStart?: (quota: Quota | null) => void
}

/** Monitoring of enterprises and persons. The page places a `GroupSheet` for `choice`, which opens when the user wants to choose a group. */
export function useMonitoring({
  marksFirst = false,
  stopped = '监控已取消',
  noGroup,
  onStart,
}: MonitoringOptions = {}) {
  const choice = shallowRef<GroupChoice>()
  const startNow = (subject: Monitored) => change(subject, true, '监控成功', onStart)

  /** True once the monitoring has started, false when it was refused or the sheet was dismissed. */
  function start(subject: Monitored, asksGroup = Boolean(readStorage('monitorGroup'))): Promise<boolean> {
    if (noGroup || !asksGroup) return startNow(subject)
    return new Promise(resolve => {
      choice.value = {
        pid: idOf(subject),
        isCompany: typeof subject === 'string' ? 1 : 2,
        marksFirst,
        async start() {
          const started = await startNow(subject)
          if (started) resolve(true)
          return started
        },
        close() {
          choice.value = undefined
          resolve(false)
        },
      }
    })
  }

  return reactive({
    choice,
    isOn,
    stateOf: monitored.stateOf,
    learn,
    start,
    stop: (subject: Monitored) => change(subject, false, stopped),
  })
}

export type Monitoring = ReturnType<typeof useMonitoring>
