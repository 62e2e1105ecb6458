import type { Answer } from '@/common/api/request'
import { http } from '@/kit/http'
import { readStorage, writeStorage } from '@/kit/storage'

/** A point on the map, in degrees of the Chinese coordinate system GCJ-02. */
export interface Point {
  latitude: number
  longitude: number
}

/** A place in the answer of the map service. Instead of a missing text, the service may send an empty list. */
type PlaceRecord = Partial<Record<'name' | 'cityname' | 'adname' | 'address' | 'location', unknown>>

const textOf = (field: unknown) => (typeof field === 'string' ? field : '')

/** Reads a place; undefined if it has no position. */
export function readPlace(record?: PlaceRecord | null) {
  const numbers = textOf(record?.location)
    .split(',')
    .map(part => (part.trim() ? Number(part) : NaN))
  if (!record || numbers.length !== 2 || !numbers.every(Number.isFinite)) return undefined
  const [longitude, latitude] = numbers
  const [name, city, district, address] = [record.name, record.cityname, record.adname, record.address].map(textOf)
  return {
    record,
    name,
    whereabouts: city + district + address,
    centre: { latitude, longitude, label: address || name },
  }
}

export type Place = NonNullable<ReturnType<typeof readPlace>>

/**
 * Sends a request to the map service. It doesn't use `ask`, because `ask` would also send the user's login token and
 * client id. An answer without a list of places counts as a failure.
 */
export async function askForPlaces(url: string, fields?: object): Promise<Answer<any>> {
  const body = (await http(url, fields).catch(() => undefined)) as { pois?: unknown } | undefined
  if (!Array.isArray(body?.pois)) return { ok: false, code: '' }
  const data = body.pois.flatMap(record => readPlace(record) ?? [])
  return { ok: true, data, body: { code: '0000', msg: '', success: true, data } }
}

const HANDED_BACK = 'square_location'

export const handBack = ({ record }: Place) => writeStorage(HANDED_BACK, record)

/** Takes the place that the search page has stored for the map, and removes it from the storage. */
export function takeHandedBack() {
  const record = readStorage<PlaceRecord>(HANDED_BACK)
  if (record !== undefined) writeStorage(HANDED_BACK, '')
  return readPlace(record)
}
