// What the telephone search remembers of its user while the app runs. The server keeps none of it.
import { userState } from '@/common/account/session'
import type { Choice } from '@/filter/enterprise'

const MOST_WORDS = 10

export const lastChoice = userState<Choice | undefined>(() => undefined)

const words = userState<{ id: string; text: string }[]>(() => [])

/** In the shape that `RecentSearches` draws. */
export const recent = {
  get list() {
    return words.value
  },
  async remove(ids: string[]) {
    words.value = words.value.filter(({ id }) => !ids.includes(id))
  },
  async clear() {
    words.value = []
  },
}

export function noteWord(word: string) {
  const text = word.trim()
  if (text) words.value = [{ id: text, text }, ...words.value.filter(({ id }) => id !== text)].slice(0, MOST_WORDS)
}
