import { useTimeoutFn } from '@vueuse/core'
import { computed, reactive, ref, shallowRef } from 'vue'
import { ask } from '@/common/api/request'
import type { Question } from '@/components/records/question'
import { usePagedList } from '@/components/records/usePagedList'
import { showToast } from '@/kit/dialogs'
import { noteChange, readConcern, useMonitoring } from '../useMonitoring'
import { quotaLines, ways, type MonitorCandidate, type Quota, type Way } from './candidates'

export type Candidates = ReturnType<typeof useCandidates>

const services = '/user/api/v1/supervisory'

/**
 * The list from which the user starts to monitor enterprises and persons, one by one or all at once. The list has the
 * enterprises and persons that the user has viewed recently or, after a search, those with a matching name.
 */
export function useCandidates(way: Way) {
  const { knowsKinds, popup } = ways[way]
  const monitoring = useMonitoring()
  const text = ref('')
  const showsFound = ref(false)
  /** The lines of the popup that shows after monitoring has started. Undefined while the popup is closed. */
  const quota = shallowRef<string[]>()
  /** The rows, or whole lists of rows, with a running request to start monitoring. */
  const underway = new Set<object>()

  const useList = (source: () => Question) =>
    usePagedList<MonitorCandidate, MonitorCandidate[]>(() => ({ ...source(), method: 'GET' }), {
      size: 0,
      pick: list => ({ list }),
      onPage: (rows = [], askedAt) =>
        monitoring.learn(
          rows.map(({ pid, supervisory }) => ({ pid, concern: supervisory })),
          askedAt,
        ),
    })
  const browsed = useList(() => ({ path: `${services}/searchUserBrowseEntOrPerson` }))
  const found = useList(() => ({ path: `${services}/searchEntOrPersonInfo`, data: { entName: text.value } }))
  const list = computed(() => (showsFound.value ? found : browsed))

  function search() {
    if (!text.value) return
    showsFound.value = true
    void found.restart()
  }

  function showBrowsed() {
    showsFound.value = false
    if (popup) void browsed.refresh()
  }

  const { start: reloadSoon } = useTimeoutFn(reload, 1000, { immediate: false })

  function reload(addedOne: boolean) {
    quota.value = undefined
    if (!popup) {
      void browsed.refresh()
      if (addedOne) void found.refresh()
    } else if (!text.value) showBrowsed()
    else if (showsFound.value) void found.refresh()
    else search()
  }

  function askToAdd(rows: MonitorCandidate[], addsOne: boolean) {
    if (addsOne && !knowsKinds)
      return ask<Quota>(`${services}/addOrDeleteSupervisory`, { pid: rows[0].pid, supType: 1 })
    const body = rows.map(({ pid, personName, isCompany }) => (knowsKinds ? { pid, personName, isCompany } : pid))
    return ask<Quota>(`${services}/addSupervisoryEntOrPerson`, body, 'POST')
  }

  async function add(chosen: MonitorCandidate | 'all') {
    const addsOne = chosen !== 'all'
    const rows = addsOne ? [chosen] : list.value.rows
    const added = addsOne ? chosen : rows
    if (!rows.length || underway.has(added)) return
    underway.add(added)
    const answer = await askToAdd(rows, addsOne)
    underway.delete(added)
    if (!answer.ok) return
    noteChange(
      rows.map(({ pid }) => pid),
      true,
    )
    if (!answer.data) return
    if (popup) quota.value = quotaLines(!knowsKinds ? 1 : addsOne ? Number(chosen.isCompany) : 3, answer.data)
    else showToast('监控成功')
    reloadSoon(addsOne)
  }

  /**
   * Whether the user already monitors the enterprise or person in a row. Undefined if the server hasn't sent this for
   * the row; the row then has no button.
   */
  function isMonitored({ pid, supervisory }: MonitorCandidate) {
    if (!knowsKinds) return false
    return readConcern(supervisory) === undefined ? undefined : monitoring.isOn(pid, supervisory)
  }

  void browsed.refresh()
  return reactive({ way, text, showsFound, list, quota, search, showBrowsed, add, isMonitored })
}
