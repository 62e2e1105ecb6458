import { withoutGaps } from '@/common/api/gaps'
import { readJson } from '@/common/text/json'
import type { PropertyClueRecord } from '@/components/clues/clue'
import { useQuery } from '@/kit/pages'

/** The clue that opened the page. One that can't be read has no fields; without any there is none. */
export function useClue() {
  const { key } = useQuery<'key'>()
  return key ? withoutGaps(readJson<PropertyClueRecord>(key, {})) : undefined
}
