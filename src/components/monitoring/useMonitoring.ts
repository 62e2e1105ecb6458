import { reactive, shallowRef } from 'vue'
import { ask } from '@/common/api/request'
import { ownChanges } from '@/common/ownChanges'
import { showToast } from '@/kit/dialogs'
import { readStorage } from '@/kit/storage'
import { tellMonitoringChange } from './monitoringChange'

/** Whether the user started or stopped it, by id. */
const changes = ownChanges<boolean>()
const underway = new Set<string>()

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
  for (const id of ids) changes.note(id, on)
  tellMonitoringChange()
}

async function change(subject: Monitored, on: boolean, toast: string, onAnswer?: (data: any) => void) {
  const pid = idOf(subject)
  if (underway.has(pid)) return false
  underway.add(pid)
  const answer = await askToChange(subject, on ? 1 : 2)
  underway.delete(pid)
  if (!answer.ok) return false
  noteChange([pid], on)
  onAnswer?.(answer.data)
  showToast(toast)
  return true
}

/** Whether the user monitors the subject of an id; `concern` is what its record says. */
const isOn = (pid: string, concern?: number) => changes.stateOf(pid) ?? concern === 1

/** Takes the state from records that were asked for after the user's last change. */
function learn(records: { pid?: string; concern?: number }[], askedAt: number) {
  for (const { pid = '', concern } of records) changes.learn(pid, concern === 1, askedAt)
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

  return reactive({ choice, isOn, learn, start, stop: (subject: Monitored) => change(subject, false, stopped) })
}

export type Monitoring = ReturnType<typeof useMonitoring>
