import { reactive, shallowRef } from 'vue'
import { ask } from '@/common/api/request'
import { showToast } from '@/kit/dialogs'
import { readStorage } from '@/kit/storage'

/** What the user started or stopped, by enterprise, in whatever list or page: it counts until a newer answer tells the state. */
const changes = reactive(new Map<string, { on: boolean; at: number }>())
const underway = new Set<string>()

/** The start that waits for the user to choose a group. */
export interface GroupChoice {
  pid: string
  start(): Promise<boolean>
  close(): void
}

async function change(pid: string, on: boolean) {
  if (underway.has(pid)) return false
  underway.add(pid)
  const { ok } = await ask('/user/api/v1/supervisory/addOrDeleteSupervisory', { pid, supType: on ? 1 : 2 })
  underway.delete(pid)
  if (!ok) return false
  changes.set(pid, { on, at: performance.now() })
  showToast(on ? '监控成功' : '监控已取消')
  return true
}

/** Whether the user monitors an enterprise; `concern` is what its record says. */
const isOn = (pid: string, concern?: number) => changes.get(pid)?.on ?? concern === 1

/** Takes the state from records that were asked for after the user's last change. */
function learn(records: { pid?: string; concern?: number }[], askedAt: number) {
  for (const { pid = '', concern } of records) {
    const last = changes.get(pid)
    if (last && last.at < askedAt) changes.set(pid, { on: concern === 1, at: askedAt })
  }
}

/** Monitoring of enterprises. The page places a `GroupSheet` for `choice`, which opens when the user wants to choose a group. */
export function useMonitoring() {
  const choice = shallowRef<GroupChoice>()

  /** True once the monitoring has started, false when it was refused or the sheet was dismissed. */
  function start(pid: string, asksGroup = Boolean(readStorage('monitorGroup'))): Promise<boolean> {
    if (!asksGroup) return change(pid, true)
    return new Promise(resolve => {
      choice.value = {
        pid,
        async start() {
          const started = await change(pid, true)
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

  return reactive({ choice, isOn, learn, start, stop: (pid: string) => change(pid, false) })
}

export type Monitoring = ReturnType<typeof useMonitoring>
