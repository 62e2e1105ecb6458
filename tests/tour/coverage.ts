import { addressOf, type Line } from './line'

/**
 * The pages and numbered tabs that the tour leaves out. The tour is a browser test that should open every page: see
 * docs/tour.md.
 */
export function withoutLine(sources: Record<string, string>, lines: Line[]) {
  const opened = new Set(lines.map(addressOf).flatMap(({ page, query }) => [page, `${page}?sel=${query.get('sel')}`]))
  return Object.entries(sources)
    .flatMap(([file, source]) => {
      const page = /routes\/(.*)\.vue$/.exec(file)![1]
      const tabs = [...source.matchAll(/^\s*(\d+): .*\bimport\(/gm)]
      return [page, ...tabs.map(([, sel]) => `${page}?sel=${sel}`)]
    })
    .filter(address => !opened.has(address))
}
