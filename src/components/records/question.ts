import type { RequestTag } from '@/common/api/request'

/** A request that `useAnswer`, a list or a menu is to send. */
export interface Question {
  path: string
  data?: object
  /** By default, lists and menus ask by POST, and `useAnswer` by GET. */
  method?: 'GET' | 'POST'
  tag?: RequestTag
}

/** The request's fields for a list in the server's own order. Many list services expect them. */
export const unsorted = { sort: '', sortField: '', startRow: 0 }

/** Allows `id && { path, data: { id } }` as a source. Without an `id` no request is sent, and the result is empty. */
export type MaybeQuestion = Question | undefined | null | false | ''
