// The monitoring of property clues. It belongs to a main party; related parties are monitored under that one.
import { ask } from '@/common/api/request'

type Code = number | string | null

interface MonitorEntry {
  mainPid: string
  relatePid: string
  relateType?: Code
  /** 1 the main party, 2 a recommended party, 3 one added by hand. */
  monitoringSource?: Code
}

interface PropertyMonitorRequest {
  /** 0 starts, 1 stops. */
  type: 0 | 1
  mainPid: string
  /** 0 comes without a list, and means all recommended parties. */
  monitorType: 0 | 1
  /** 1: the list names the parties meant. 2: it names the recommended ones that are left out. */
  selectedType: 1 | 2
  monitorList: MonitorEntry[] | null
}

export interface Relatable {
  pid: string
  relateType?: Code
}

/** A party under monitoring, as a row or a status tells it. */
export interface Watched extends Relatable {
  mainPid?: string | null
  monitoringSource?: Code
}

/** What is ticked among the recommended parties. */
export interface Ticks {
  /** Those loaded so far, of `total`. */
  rows: Relatable[]
  total: number
  /** In the order of ticking. */
  pids: string[]
  /** They stem from "全选", which also means the rows still to load. */
  fromAll: boolean
}

export const isMost = ({ rows, pids }: Ticks) => pids.length > rows.length / 2

export const isAll = ({ rows, total, pids, fromAll }: Ticks) =>
  fromAll ? pids.length === rows.length : total > 0 && pids.length >= total

/** Naming those left out takes in every party that isn't loaded, so the user must have meant them. */
const namesTheRest = (ticks: Ticks) => isMost(ticks) && (ticks.fromAll || ticks.rows.length >= ticks.total)

/** How many related parties the request will cover. */
export const coveredBy = (ticks: Ticks) =>
  namesTheRest(ticks) ? ticks.total - (ticks.rows.length - ticks.pids.length) : ticks.pids.length

function startNaming(mainPid: string, parties: Relatable[], monitoringSource: number): PropertyMonitorRequest {
  const entries = parties.map(({ pid, relateType }) => ({ mainPid, relatePid: pid, relateType, monitoringSource }))
  const alone = { mainPid, relatePid: mainPid, relateType: 0, monitoringSource: 1 }
  return { type: 0, mainPid, monitorType: 1, selectedType: 1, monitorList: entries.length ? entries : [alone] }
}

/** Starts the main party and the ticked ones. */
export function startBody(mainPid: string, ticks: Ticks): PropertyMonitorRequest {
  const { rows, pids } = ticks
  if (isAll(ticks)) return { type: 0, mainPid, monitorType: 0, selectedType: 2, monitorList: null }
  const leavesOut = namesTheRest(ticks)
  const named = leavesOut
    ? rows.filter(({ pid }) => !pids.includes(pid))
    : pids.flatMap(pid => rows.find(row => row.pid === pid) ?? [])
  return { ...startNaming(mainPid, named, 2), selectedType: leavesOut ? 2 : 1 }
}

/** Starts a party that the user has related to the main party by hand. */
export const byHandBody = (mainPid: string, party: Relatable) => startNaming(mainPid, [party], 3)

export function stopBody({ pid, mainPid: main, relateType, monitoringSource }: Watched): PropertyMonitorRequest {
  const mainPid = main || pid
  const monitorList = [{ mainPid, relatePid: pid, relateType, monitoringSource }]
  return { type: 1, mainPid, monitorType: 1, selectedType: 1, monitorList }
}

/** `ask` for these services, which may also refuse by `success` alone. Such a refusal hasn't been shown. */
export const askForSuccess: typeof ask = async (...question) => {
  const answer = await ask(...question)
  return answer.ok && !answer.body.success ? { ok: false, code: '0000', body: answer.body } : answer
}
