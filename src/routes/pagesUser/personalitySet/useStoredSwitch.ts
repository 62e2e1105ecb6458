import { computed, ref } from 'vue'
import { onShow } from '@/kit/pages'
import { readStorage, writeStorage } from '@/kit/storage'

/** A preference of the phone, stored at each change. Another page may have changed it, so it is read at each show. */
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
