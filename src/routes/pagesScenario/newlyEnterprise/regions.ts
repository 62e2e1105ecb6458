import { readJson } from '@/common/text/json'
import type { Region } from './useRegionQuota'

/** The region that a page is handed as JSON text; without a code when that can't be read. */
export function readRegion(text?: string): Region {
  const { name, code } = readJson<Partial<Region>>(text, {})
  return code ? { name: String(name ?? ''), code: String(code) } : { name: '', code: '' }
}
