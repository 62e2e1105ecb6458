import type { RequestTag } from '@/common/api/request'

/** One question to the server. */
export interface Question {
  path: string
  data?: object
  /** Where it is left out, lists and menus POST, and `useAnswer` GETs. */
  method?: 'GET' | 'POST'
  tag?: RequestTag
}

/** The server's own order. Most lists want the fields even so. */
export const unsorted = { sort: '', sortField: '', startRow: 0 }

/** Lets a source be `id && { path, data: { id } }`: without its subject nothing is asked, and nothing is found. */
export type MaybeQuestion = Question | undefined | null | false | ''
