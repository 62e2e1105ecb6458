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

/** Takes the nulls out of every list in an answer, in place: the API sends one for a row that it lacks. */
export function withoutGaps<Data>(data: Data): Data {
  if (Array.isArray(data)) {
    for (let place = data.length; place--;) if (data[place] == null) data.splice(place, 1)
  }
  if (data && typeof data === 'object') Object.values(data).forEach(withoutGaps)
  return data
}
