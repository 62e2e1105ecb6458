import { shallowRef } from 'vue'
import { ask } from '@/common/api/request'

/** The answer to a question that is asked again and again: the last one stays until a newer one is there. */
export function useRenewed<T>(path: string, fields: object, empty: T) {
  const answer = shallowRef(empty)
  let latest = 0

  async function load() {
    const asked = ++latest
    const reply = await ask<T | null>(path, fields)
    if (reply.ok && asked === latest) answer.value = reply.data ?? empty
  }

  return { answer, load }
}
