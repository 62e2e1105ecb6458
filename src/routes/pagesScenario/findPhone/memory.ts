// The last filters and keywords of the telephone search. No service stores them, so they are lost when the app closes
// or is reloaded.
import { userState } from '@/common/account/session'
import type { Choice } from '@/filter/enterprise'

const MOST_WORDS = 10

export const lastChoice = userState<Choice | undefined>(() => undefined)

const words = userState<{ id: string; text: string }[]>(() => [])

/** The recent words, in the form that `RecentSearches` expects. */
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
