import { readJson } from '@/common/text/json'
import type { Region } from './useRegionQuota'

/**
 * Reads the region from the page's address, where it is written as JSON. If the JSON is broken, name and code are
 * empty.
 */
export function readRegion(text?: string): Region {
  const { name, code } = readJson<Partial<Region>>(text, {})
  return code ? { name: String(name ?? ''), code: String(code) } : { name: '', code: '' }
}
