import type { RequestTag } from '@/common/api/request'

/** One question to the server. */
export interface Question {
  path: string
  data?: object
  /** By default, lists and menus ask by POST, and `useAnswer` by GET. */
  method?: 'GET' | 'POST'
  tag?: RequestTag
}

/** The fields for the server's own order. Most list services want them even then. */
export const unsorted = { sort: '', sortField: '', startRow: 0 }

/** Allows `id && { path, data: { id } }`: without an `id`, no request is sent, and the answer or list is empty. */
export type MaybeQuestion = Question | undefined | null | false | ''
