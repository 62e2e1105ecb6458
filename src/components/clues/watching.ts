// Requests that start and stop the monitoring of property clues (records that hint at somebody's property). The user
// monitors a main party (an enterprise or a person) and, together with it, some related parties.

type Code = number | string | null

interface MonitorEntry {
  mainPid: string
  relatePid: string
  relateType?: Code
  /**
   * 1 for the main party, 2 for a related party that the server has recommended, 3 for one that the user has added by
   * hand.
   */
  monitoringSource?: Code
}

interface PropertyMonitorRequest {
  /** 0 starts the monitoring, 1 stops it. */
  type: 0 | 1
  mainPid: string
  /** 0 for all recommended parties; `monitorList` is then null. 1 for the parties that `monitorList` selects. */
  monitorType: 0 | 1
  /**
   * 1 if `monitorList` names the parties whose monitoring starts or stops. 2 if it names the recommended parties that
   * are not to be monitored.
   */
  selectedType: 1 | 2
  monitorList: MonitorEntry[] | null
}

export interface Relatable {
  pid: string
  relateType?: Code
}

/** A monitored enterprise or person, as the server sends it in lists. */
export interface Watched extends Relatable {
  mainPid?: string | null
  monitoringSource?: Code
}

/** The ticked rows in the list of recommended parties. */
export interface Ticks {
  /** The rows that are loaded so far. */
  rows: Relatable[]
  total: number
  /** The ids of the ticked rows, in the order in which they were ticked. */
  pids: string[]
  /** Whether "全选" was tapped. Then rows that aren't loaded yet count as ticked too. */
  fromAll: boolean
}

export const isMost = ({ rows, pids }: Ticks) => pids.length > rows.length / 2

export const isAll = ({ rows, total, pids, fromAll }: Ticks) =>
  fromAll ? pids.length === rows.length : total > 0 && pids.length >= total

/**
 * Whether the request lists the parties that are not to be monitored. The server then monitors all others, even those
 * that the app hasn't loaded yet. So this needs a tap on "全选" (select all), or a list that is fully loaded.
 */
const namesTheRest = (ticks: Ticks) => isMost(ticks) && (ticks.fromAll || ticks.rows.length >= ticks.total)

/** How many related parties will be monitored. */
export const coveredBy = (ticks: Ticks) =>
  namesTheRest(ticks) ? ticks.total - (ticks.rows.length - ticks.pids.length) : ticks.pids.length

function startNaming(mainPid: string, parties: Relatable[], monitoringSource: number): PropertyMonitorRequest {
  const entries = parties.map(({ pid, relateType }) => ({ mainPid, relatePid: pid, relateType, monitoringSource }))
  const alone = { mainPid, relatePid: mainPid, relateType: 0, monitoringSource: 1 }
  return { type: 0, mainPid, monitorType: 1, selectedType: 1, monitorList: entries.length ? entries : [alone] }
}

/** The request that starts the monitoring of the main party and the ticked parties. */
export function startBody(mainPid: string, ticks: Ticks): PropertyMonitorRequest {
  const { rows, pids } = ticks
  if (isAll(ticks)) return { type: 0, mainPid, monitorType: 0, selectedType: 2, monitorList: null }
  const leavesOut = namesTheRest(ticks)
  const named = leavesOut
    ? rows.filter(({ pid }) => !pids.includes(pid))
    : pids.flatMap(pid => rows.find(row => row.pid === pid) ?? [])
  return { ...startNaming(mainPid, named, 2), selectedType: leavesOut ? 2 : 1 }
}

/** The request that starts the monitoring of a party that the user has added by hand. */
export const byHandBody = (mainPid: string, party: Relatable) => startNaming(mainPid, [party], 3)

export function stopBody({ pid, mainPid: main, relateType, monitoringSource }: Watched): PropertyMonitorRequest {
  const mainPid = main || pid
  const monitorList = [{ mainPid, relatePid: pid, relateType, monitoringSource }]
  return { type: 1, mainPid, monitorType: 1, selectedType: 1, monitorList }
}
