import { withoutGaps } from '@/common/api/gaps'
import { readJson } from '@/common/text/json'
import type { PropertyClueRecord } from '@/components/clues/clue'
import { useQuery } from '@/kit/pages'

/** The clue in the page's address. It has no fields if it can't be read. Undefined if the address has none. */
export function useClue() {
  const { key } = useQuery<'key'>()
  return key ? withoutGaps(readJson<PropertyClueRecord>(key, {})) : undefined
}
