import type { Answer } from '@/common/api/request'
import { http } from '@/kit/http'
import { readStorage, writeStorage } from '@/kit/storage'

/** In GCJ-02 degrees. */
export interface Point {
  latitude: number
  longitude: number
}

/** A place as the map service sends it. What it lacks may be anything, such as an empty list. */
type PlaceRecord = Partial<Record<'name' | 'cityname' | 'adname' | 'address' | 'location', unknown>>

const textOf = (field: unknown) => (typeof field === 'string' ? field : '')

/** Nothing for a place without a point. */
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

/** The road to the map service, which gets neither token nor client id. An answer without places is its refusal. */
export async function askForPlaces(url: string, fields?: object): Promise<Answer<any>> {
  const body = (await http(url, fields).catch(() => undefined)) as { pois?: unknown } | undefined
  if (!Array.isArray(body?.pois)) return { ok: false, code: '' }
  const data = body.pois.flatMap(record => readPlace(record) ?? [])
  return { ok: true, data, body: { code: '0000', msg: '', success: true, data } }
}

const HANDED_BACK = 'square_location'

export const handBack = ({ record }: Place) => writeStorage(HANDED_BACK, record)

/** The place that the search has left for the map, once. */
export function takeHandedBack() {
  const record = readStorage<PlaceRecord>(HANDED_BACK)
  if (record !== undefined) writeStorage(HANDED_BACK, '')
  return readPlace(record)
}
