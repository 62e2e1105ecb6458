import { computed, ref } from 'vue'
import { onShow } from '@/kit/pages'
import { readStorage, writeStorage } from '@/kit/storage'

/**
 * A setting that is stored on the phone. It is read whenever the page is shown, as another page may have changed it.
 */
export function useStoredSwitch(key: string, atFirst: boolean) {
  const isOn = ref(atFirst)
  onShow(() => {
    isOn.value = (readStorage(key) ?? atFirst) === true
  })
  return computed({
    get: () => isOn.value,
    set(on) {
      isOn.value = on
      writeStorage(key, on)
    },
  })
}
