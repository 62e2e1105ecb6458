import type { Route } from '@/config/routes'
import { ownDomain } from '@/config/settings'

declare const encoded: unique symbol

/** The address of a page: a plain path, or a result of `pageUrl`. A query written by hand fails the type check. */
export type PageUrl = `/${Route}` | (string & { [encoded]: true })

/**
 * Writes fields as a query. Example, before encoding: `{ id: 1, name: null, page: undefined, ids: [1, 2] }` gives
 * `id=1&name=&ids=[1,2]`.
 */
export function queryText(fields: object) {
  return Object.entries(fields)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(fieldText(value))}`)
    .join('&')
}

const fieldText = (value: unknown) =>
  value === null ? '' : typeof value === 'object' ? JSON.stringify(value) : String(value)

/** The address of a page with its query. Pass unencoded values: `pageUrl` encodes and `useQuery` decodes them. */
export function pageUrl(route: Route, query: object = {}) {
  const pairs = queryText(query)
  return `/${route}${pairs && `?${pairs}`}` as PageUrl
}

/** Decodes the percent escapes of a text; a stray "%" stays as it is. */
export function decodeText(text: string) {
  return text.replace(/(?:%[0-9a-f]{2})+/gi, escapes => {
    try {
      return decodeURIComponent(escapes)
    } catch {
      return escapes
    }
  })
}

export interface Address {
  path: string
  search: string
  query: Record<string, string>
}

/** Splits an address into path and query. An address without a leading "/" is relative to the page at `from`. */
export function readAddress(address: string, from = '/'): Address {
  const [, place, search = ''] = /^([^?#]*)(?:\?([^#]*))?/.exec(address)!
  const path = decodeText(new URL(place, `http://app${from}`).pathname)
  const query: Record<string, string> = {}
  for (const pair of search.split('&').filter(Boolean)) {
    const cut = pair.indexOf('=')
    const [name, value] = cut < 0 ? [pair, ''] : [pair.slice(0, cut), pair.slice(cut + 1)]
    query[decodeText(name)] = decodeText(value)
  }
  return { path, search, query }
}

/** Whether an address belongs to the app's own domain or to one of its subdomains. */
export function isOwnAddress(url: string) {
  try {
    return `.${new URL(url).hostname}`.endsWith(`.${ownDomain}`)
  } catch {
    return false
  }
}
