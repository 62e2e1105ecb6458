import { reactive, shallowRef } from 'vue'
import { ask } from '@/common/api/request'
import { ownChanges } from '@/common/ownChanges'
import { showToast } from '@/kit/dialogs'
import { readStorage } from '@/kit/storage'
import { SETTLING, tellMonitoringChange } from './monitoringChange'

/** Stores by id whether the user monitors an enterprise or person. */
const monitored = ownChanges<boolean>(SETTLING)

interface MonitoredPerson {
  personId: string
  personName: string
}

/** An enterprise, by its `pid`, or a person. */
export type Monitored = string | MonitoredPerson

const idOf = (subject: Monitored) => (typeof subject === 'string' ? subject : subject.personId)

/** The enterprise or person for which the user is choosing a monitoring group in a `GroupSheet`. */
export interface GroupChoice {
  /** The `pid` of an enterprise or the `personId` of a person. */
  pid: string
  isCompany: 1 | 2
  /** Preselects the first of the user's monitoring groups, whenever the list of these groups has loaded. */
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

/**
 * Call this after a request outside of this file has started or stopped monitoring, so that all pages show the new
 * state.
 */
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

/**
 * The server's value in the record of an enterprise or person: 1 if the user monitors them, 0 if not. The server may
 * send the number as a text.
 */
export type Concern = number | string | null

const meanings: Record<string, boolean | undefined> = { 0: false, 1: true }
/** Whether the user monitors somebody, according to the server. Undefined if `concern` is neither 1 nor 0. */
export const readConcern = (concern?: Concern) => meanings[String(concern)]

/** Whether the user monitors an enterprise or person. `concern` is the value from the record. */
const isOn = (pid: string, concern?: Concern) => monitored.stateOf(pid) ?? readConcern(concern) ?? false

/** Remembers which enterprises and persons in a server's answer the user monitors. */
function learn(records: { pid?: string; concern?: Concern }[], askedAt: number) {
  for (const { pid, concern } of records) monitored.learn(pid, readConcern(concern), askedAt)
}

export interface Quota {
  total?: number | null
  residualMonitoringNum?: number | null
}

export interface MonitoringOptions {
  /** Preselects the first group in the sheet where the user chooses a group. */
  marksFirst?: boolean
  /** The toast after monitoring was stopped. */
  stopped?: string
  /** Never opens the sheet to choose a group, even if the user has switched it on in the settings. */
  noGroup?: boolean
  /** Called after monitoring has started, with the number of monitored enterprises and how many more are allowed. */
  onStart?: (quota: Quota | null) => void
}

/**
 * Starts and stops the monitoring of enterprises and persons. The page needs a `GroupSheet` with `v-if="choice"`,
 * because a setting lets users choose a group each time they start to monitor somebody.
 */
export function useMonitoring({
  marksFirst = false,
  stopped = '监控已取消',
  noGroup,
  onStart,
}: MonitoringOptions = {}) {
  const choice = shallowRef<GroupChoice>()
  const startNow = (subject: Monitored) => change(subject, true, '监控成功', onStart)

  /**
   * Starts to monitor an enterprise or person. The user may have to choose a group first. Resolves to true once
   * monitoring has started, or to false if the server refuses or the user cancels.
   */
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
