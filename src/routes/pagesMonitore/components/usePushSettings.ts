import { computed, reactive, shallowReactive, shallowRef } from 'vue'
import { getToken } from '@/common/account/session'
import { reportNoAnswer } from '@/common/api/networkPages'
import { isSuccess, send, showFailure, type Answer } from '@/common/api/request'
import { useAnswer } from '@/components/records/useAnswer'
import { defaultSettings, settingsOf, type PushSettings } from './pushSettings'

type Change = (settings: PushSettings) => PushSettings

/**
 * Loads the settings like `ask`, but accepts the code "0404". This code means that the user has saved no settings yet.
 */
async function readSettings(path: string): Promise<Answer<any>> {
  const token = getToken()
  const sentAt = performance.now()
  const body = await send(path)
  if (!body) {
    void reportNoAnswer(sentAt)
    return { ok: false, code: '' }
  }
  if (isSuccess(body)) return { ok: true, data: settingsOf(body), body }
  if (body.code === '0404') return { ok: true, data: defaultSettings, body }
  showFailure(body, path, token)
  return { ok: false, code: body.code, body }
}

/** The user's settings for messages. A change shows at once, and is undone if the server refuses it. */
export function usePushSettings() {
  const saved = shallowRef<PushSettings>()
  const unsaved = shallowReactive<Change[]>([])
  const answer = useAnswer<PushSettings>(
    { path: '/user/api/v1/setting/searchSettingRiskMsg' },
    { via: readSettings, onAnswer: settings => (saved.value = settings) },
  )
  let lastSave: Promise<unknown> = Promise.resolve()

  /**
   * Saves a change after the previous change has been saved. Each request sends all settings, so two requests at once
   * could undo each other's change.
   */
  function save(change: Change, askToSave: (settings: PushSettings) => Promise<Answer<unknown>>) {
    unsaved.push(change)
    const saving = lastSave.then(async () => {
      const { ok } = await askToSave(change(saved.value!))
      if (ok) saved.value = change(saved.value!)
      unsaved.shift()
      return ok
    })
    lastSave = saving
    return saving
  }

  return reactive({
    answer,
    /** The settings to show, including unsaved changes. Read them only after `answer` has loaded. */
    shown: computed(() => unsaved.reduce((settings, change) => change(settings), saved.value!)),
    save,
  })
}
