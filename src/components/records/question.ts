import type { RequestTag } from '@/common/api/request'

/** One question to the server. */
export interface Question {
  path: string
  data?: object
  /** Where it is left out, lists and menus POST, and `useAnswer` GETs. */
  method?: 'GET' | 'POST'
  tag?: RequestTag
}

/** Lets a source be `id && { path, data: { id } }`: without its subject nothing is asked, and nothing is found. */
export type MaybeQuestion = Question | undefined | null | false | ''
