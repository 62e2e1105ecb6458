import type { Route } from '@/config/routes'
import { ownDomain } from '@/config/settings'

declare const encoded: unique symbol

/** The address of a page: its bare path, or what `pageUrl` gives. The type check refuses a query glued on by hand. */
export type PageUrl = `/${Route}` | (string & { [encoded]: true })

/** Fields as name=value pairs in their order: undefined is left out, null is empty, lists and records are JSON text. */
export function queryText(fields: object) {
  return Object.entries(fields)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(fieldText(value))}`)
    .join('&')
}

const fieldText = (value: unknown) =>
  value === null ? '' : typeof value === 'object' ? JSON.stringify(value) : String(value)

/** The address of a page with its query. Pass plain values: `pageUrl` encodes them, and `useQuery` decodes them. */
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

/** Takes an address apart. One without a leading "/" is relative to the page at `from`. */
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

/** Whether an address lies on the app's own domain or on a host under it. */
export function isOwnAddress(url: string) {
  try {
    return `.${new URL(url).hostname}`.endsWith(`.${ownDomain}`)
  } catch {
    return false
  }
}
