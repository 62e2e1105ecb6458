import { useTimeoutFn } from '@vueuse/core'
import { computed, onBeforeUnmount, reactive, shallowRef } from 'vue'
import { ask } from '@/common/api/request'
import { useAnswer } from '@/components/records/useAnswer'

export type Switch = 'dynamicMessage' | 'courseMessage' | 'wechatMessage'
/** The switches by name: 1 is on, 0 is off. Each request sends all switches, even those that the app doesn't know. */
type Settings = Record<string, number>

const settingsOf = (data: object = {}): Settings => {
  const all = Object.entries({ dynamicMessage: 0, courseMessage: 0, wechatMessage: 0, ...data })
  return Object.fromEntries(all.map(([name, value]) => [name, Number(Number(value) === 1)]))
}

/**
 * The switches for messages about monitored cases. A tapped switch changes at once, and the request is sent after a
 * short pause. If the server refuses the change, the switch changes back.
 */
export function useCasePush() {
  const saved = shallowRef<Settings>()
  const sent = shallowRef<Settings>()
  const waiting = shallowRef<Settings>()
  const shown = computed(() => ({ ...saved.value, ...sent.value, ...waiting.value }))
  let savedAt = 0

  const reading = useAnswer<object>(
    { path: '/user/api/v1/supervisory/getJudicialPushSetting' },
    {
      onAnswer(data, askedAt) {
        if (askedAt >= savedAt) saved.value = settingsOf(data)
      },
    },
  )

  /** Sends one change at a time, so that the server gets them in the right order. */
  async function send() {
    if (sent.value || !waiting.value) return
    const settings = shown.value
    sent.value = waiting.value
    waiting.value = undefined
    const answer = await ask('/user/api/v1/supervisory/judicialPushSetting', settings, 'POST')
    if (answer.ok && answer.body.success) {
      saved.value = settings
      savedAt = performance.now()
      void reading.load()
    }
    sent.value = undefined
    if (!pause.isPending.value) void send()
  }

  const pause = useTimeoutFn((): void => void send(), 300, { immediate: false })
  onBeforeUnmount(send)

  function set(name: Switch, on: boolean) {
    waiting.value = { ...waiting.value, [name]: Number(on) }
    pause.start()
  }

  return reactive({
    /** Whether the settings have loaded. Before that, a tap would send "off" for all other switches. */
    isKnown: computed(() => Boolean(saved.value)),
    failed: computed(() => !saved.value && reading.state === 'failed'),
    isOn: (name: Switch) => shown.value[name] === 1,
    set,
  })
}
