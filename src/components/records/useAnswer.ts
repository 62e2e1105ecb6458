import { shallowRef, type Ref } from 'vue'
import { ask } from '@/common/api/request'

/** The answer to one question, `empty` until it comes. A question with a field missing is not asked. */
export function useAnswer<T>(path: string, fields: Record<string, string | undefined>, empty: T): Ref<T> {
  const answer = shallowRef(empty)
  if (Object.values(fields).every(Boolean)) {
    void ask<T | null>(path, fields).then(reply => {
      if (reply.ok && reply.data) answer.value = reply.data
    })
  }
  return answer
}
