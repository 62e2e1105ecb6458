import { ref, watch } from 'vue'
import { askForSuccess } from '@/common/api/askForSuccess'
import { ownChanges } from '@/common/ownChanges'
import { showToast } from '@/kit/dialogs'
import { onShow, thisPage } from '@/kit/pages'
import { byHandBody, startBody, stopBody, type Relatable, type Ticks, type Watched } from './watching'

/** An enterprise or person as the server sends it, with the state of its monitoring. */
export interface Told extends Watched {
  /** 0 or missing if the clues of this enterprise or person aren't monitored. */
  monitorStatus?: unknown
}

type Watch = Pick<Watched, 'mainPid' | 'relateType' | 'monitoringSource'>

/**
 * Stores how the property clues of an enterprise or person are monitored. The state is null if they aren't monitored,
 * and undefined as long as the app doesn't know.
 */
const watches = ownChanges<Watch | null>()

const toldOf = ({ monitorStatus, mainPid, relateType, monitoringSource }: Told): Watch | null =>
  Number(monitorStatus) ? { mainPid, relateType, monitoringSource } : null

function watchOf(party: Told) {
  const known = watches.stateOf(party.pid)
  return known === undefined ? toldOf(party) : known
}

export const isWatched = (party: Told) => watchOf(party) !== null

/** Whether the clues of an enterprise or person are monitored. Undefined as long as the app doesn't know this. */
export function isKnownWatched(pid: string) {
  const known = watches.stateOf(pid)
  return known === undefined ? undefined : known !== null
}

/** Whether a request that starts or stops the monitoring of this enterprise or person is still running. */
export const isChanging = ({ pid }: Relatable) => watches.isUnderway(pid)

/** Remembers from an answer of the server whether the user monitors the clues of these enterprises and persons. */
export function learnWatches(parties: Told[] = [], askedAt: number) {
  for (const party of parties) watches.learn(party.pid, toldOf(party), askedAt)
}

const changes = ref(0)

async function change(
  pids: string[],
  watch: Watch | null,
  body: ReturnType<typeof stopBody>,
  ...done: Parameters<typeof showToast>
) {
  const answer = await watches.change(pids, watch, () =>
    askForSuccess('/vqr/estate/clue/estateMonitoring', body, 'POST'),
  )
  if (answer?.ok) {
    showToast(...done)
    changes.value++
  }
  return answer
}

async function start(pid: string, watch: Watch, body: ReturnType<typeof startBody>) {
  const answer = await change([pid], watch, body, '添加监控成功')
  if (answer?.ok === false && answer.code === '0000') showToast(answer.body?.data || '添加监控失败')
  return answer
}

/** Starts to monitor the clues of the party `mainPid` and of the ticked parties, which are related to it. */
export const startWatching = (mainPid: string, ticks: Ticks) =>
  start(mainPid, { mainPid, relateType: 0, monitoringSource: 1 }, startBody(mainPid, ticks))

/**
 * Starts to monitor the clues of `party`. The user has entered that `party` is related to the enterprise or person
 * `mainPid`.
 */
export function watchByHand(mainPid: string, party: Relatable) {
  const body = byHandBody(mainPid, party)
  return start(party.pid, body.monitorList![0], body)
}

/**
 * Stops the monitoring of a party's clues. A related party is monitored under its main party, which `party.mainPid`
 * names. When the monitoring of a main party stops, that of its related parties stops too.
 */
export async function stopWatching(party: Watched, look?: Parameters<typeof showToast>[1]) {
  if (watches.isUnderway(party.pid)) return false
  const body = stopBody(party)
  const related = watches.ids().filter(id => body.mainPid === party.pid && watches.stateOf(id)?.mainPid === party.pid)
  const answer = await change([...new Set([party.pid, ...related])], null, body, '取消监控成功', look)
  return Boolean(answer?.ok)
}

/**
 * Like `stopWatching`, but for a `party` in a list that may be outdated. Example: the list says that a person is
 * monitored together with company A, but by now the person is monitored together with company B. The request has to
 * name company B.
 */
export function stopPresent(party: Told, look?: Parameters<typeof showToast>[1]) {
  const watch = watchOf(party)
  return stopWatching(watch?.mainPid === party.mainPid ? party : { pid: party.pid, ...watch }, look)
}

/**
 * Calls `reload` after the user has started or stopped the monitoring of any clues: at once if this page is in front,
 * or else when the page is shown again. With `everyShow`, `reload` is called whenever the page is shown, and `changed`
 * tells whether the monitoring has changed.
 */
export function onWatchingChange(reload: (changed: boolean) => unknown, { everyShow = false } = {}) {
  const here = thisPage()
  let seen = changes.value

  function catchUp(anyway = false) {
    const changed = seen !== changes.value
    seen = changes.value
    if (changed || anyway) reload(changed)
  }

  watch(changes, () => here.isInFront() && catchUp())
  onShow(() => catchUp(everyShow))
}
