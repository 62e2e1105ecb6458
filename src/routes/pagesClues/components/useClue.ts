import { withoutGaps } from '@/common/api/gaps'
import { readJson } from '@/common/text/json'
import type { PropertyClueRecord } from '@/components/clues/clue'
import { useQuery } from '@/kit/pages'

/** The clue in the page's address; undefined if the address has no clue. A clue that can't be parsed has no fields. */
export function useClue() {
  const { key } = useQuery<'key'>()
  return key ? withoutGaps(readJson<PropertyClueRecord>(key, {})) : undefined
}
