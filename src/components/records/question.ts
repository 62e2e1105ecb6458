import type { RequestTag } from '@/common/api/request'

/** A request that `useAnswer`, a list or a menu is to send. */
export interface Question {
  path: string
  data?: object
  /** By default, lists and menus send a POST request, and `useAnswer` sends a GET request. */
  method?: 'GET' | 'POST'
  tag?: RequestTag
}

/** Fields that many list services expect in every request. With these values, the list has the server's own order. */
export const unsorted = { sort: '', sortField: '', startRow: 0 }

/**
 * A request, or an empty value if no request should be sent. Example: `id && { path, data: { id } }` sends a request
 * only if there is an `id`.
 */
export type MaybeQuestion = Question | undefined | null | false | ''
