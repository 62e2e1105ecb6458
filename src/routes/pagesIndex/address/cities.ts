import { hotCity } from '@/config/hotCity'
import regionTree, { regionLetter } from '@/data/regionTree'

/** All cities, including municipalities such as 北京. Counties that a province governs directly ("直辖") are left out. */
const places = regionTree
  .flatMap(province => (province.children?.[0].code.length === 6 ? province : (province.children ?? [])))
  .filter(({ name }) => !name.includes('直辖'))
  .map(({ code, name }) => ({ code, name: name.replace('☆', '') }))

interface CityGroup {
  letter: string
  data: string[]
}

/**
 * The cities whose name contains `word`, grouped by the first letter of their name. If `word` is empty, the list begins
 * with the popular cities.
 */
export function citiesLike(word: string): CityGroup[] {
  const groups = new Map<string, string[]>()
  for (const { code, name } of places) {
    if (!name.includes(word)) continue
    const letter = regionLetter(code)
    groups.set(letter, [...(groups.get(letter) ?? []), name])
  }
  const byLetter = [...groups].sort(([a], [b]) => (a < b ? -1 : 1)).map(([letter, data]) => ({ letter, data }))
  return word ? byLetter : [{ letter: '热门', data: hotCity.map(({ name }) => name) }, ...byLetter]
}
