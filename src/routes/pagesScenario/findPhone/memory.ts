// What the telephone search remembers while the app runs. The server keeps none of it.
import { shallowReactive, shallowRef } from 'vue'
import type { Choice } from '@/filter/enterprise'

const MOST_WORDS = 10

export const lastChoice = shallowRef<Choice>()

/** In the shape that `RecentSearches` draws. */
export const recent = shallowReactive({
  list: [] as { id: string; text: string }[],
  async remove(ids: string[]) {
    recent.list = recent.list.filter(({ id }) => !ids.includes(id))
  },
  async clear() {
    recent.list = []
  },
})

export function noteWord(word: string) {
  const text = word.trim()
  if (text) recent.list = [{ id: text, text }, ...recent.list.filter(({ id }) => id !== text)].slice(0, MOST_WORDS)
}
