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

/** A request or nothing. For `id && { path, data: { id } }`, nothing is sent without an `id`: the result is empty. */
export type MaybeQuestion = Question | undefined | null | false | ''
