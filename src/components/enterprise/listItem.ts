import type { Concern } from '@/components/monitoring/useMonitoring'
import type { Place } from '@/kit/device/map'

/** An enterprise in the results of a search. "<em>" marks the matched words in its texts. */
export interface EnterpriseListItem {
  /** Empty for an enterprise without a profile. */
  pid?: string
  entName?: string
  /** The name without "<em>". */
  entNameNormal?: string
  logo?: string | null
  industryFirstCode?: string
  entStatus?: number | string
  tags?: { type: number; name: string }[]
  concern?: Concern
  legalPerson?: string
  regCap?: number | string
  regCapCur?: string
  createdAt?: string
  address?: string
  geoPointEntity?: { lat: number | string; lon: number | string } | null
  phoneSize?: number
  phones?: { phone?: string | null }[] | null
  officialWebsite?: string
  websiteName?: string
  markNames?: string[]
  patentNames?: string[]
  entNameEn?: string
  historyName?: string[]
  invName?: string[]
  keyPersonnel?: string[]
  appName?: string
  opScope?: string
  introduction?: string
  stockName?: string
}

// prettier-ignore
const matchedFields = [
  'websiteName', 'markNames', 'patentNames', 'entNameEn', 'historyName', 'invName', 'keyPersonnel', 'appName', 'opScope', 'introduction', 'stockName',
] as const

/** If the match is far back in a long text, only this many characters before the match are shown. */
const LEAD = 8

/**
 * The first field besides the name in which the search found the keyword. A long text is cut, so that it begins shortly
 * before the match.
 */
export function matchedText(row: EnterpriseListItem) {
  const name = matchedFields.find(field => /<\/em>/i.test(String(row[field] ?? '')))
  if (!name) return ''
  const field = row[name]!
  const text = Array.isArray(field) ? (name === 'historyName' ? field[0] : field.join('，')) : field
  const start = text.search(/<em>/i) - LEAD
  return start > LEAD ? `…${text.slice(start)}` : text
}

export const capital = ({ regCap, regCapCur }: { regCap?: number | string | null; regCapCur?: string | null }) =>
  !regCap || Number(regCap) === 0 ? '-' : `${regCap}${regCapCur ?? ''}`

/** The enterprise's position for the map. Undefined if its address or its coordinates are missing. */
export function placeOf({ geoPointEntity, address, entNameNormal = '' }: EnterpriseListItem): Place | undefined {
  const [latitude, longitude] = [geoPointEntity?.lat, geoPointEntity?.lon].map(value =>
    Number.parseFloat(String(value)),
  )
  if (!address || Number.isNaN(latitude + longitude)) return undefined
  return { name: entNameNormal, address: address.replaceAll(/<[^>]*>/g, ''), latitude, longitude }
}
