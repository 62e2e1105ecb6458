import { AppConfiguration } from '../../src/config/app.ts'
import { likelyPages } from '../../src/config/likelyPages.ts'
import { isHeavy, packageOf, pageFile, reach, routeOf, type Graph } from './plan.ts'

const routesIn = (code: string) => Array.from(code.matchAll(/["'`]\/?(\w+(?:\/\w+){2,})["'`]/g), ([, route]) => route)

/** Files that name pages but don't open them. */
const tables = ['src/config/routes.ts', 'src/config/likelyPages.ts']

/**
 * For each page, the pages and lazy components that can open from it, the most likely first. Those with a large library
 * are left out.
 */
export function nextModules(graph: Graph) {
  const pages = [...graph.keys()].filter(routeOf)
  const isWidget = (id: string) => /^src\/(routes|components)\//.test(id) && !routeOf(id)
  const opens = new Map<string, string[]>()
  for (const [id, { code, lazyImports }] of graph) {
    if (!id.startsWith('src/') || tables.includes(id)) continue
    opens.set(id, [...lazyImports.filter(isWidget), ...routesIn(code).map(pageFile)])
  }
  const light = new Set(
    [...new Set([...pages, ...[...opens.values()].flat()])].filter(id => graph.has(id) && !isHeavy(graph, id)),
  )

  function after(page: string) {
    const route = routeOf(page) as keyof typeof likelyPages
    const packages = AppConfiguration.preloadRule[route] ?? []
    const own = reach(graph, [page], module => [...module.imports, ...module.lazyImports.filter(isWidget)])
    return [
      ...(likelyPages[route] ?? []).map(pageFile),
      ...packages.flatMap(name => pages.filter(id => packageOf(id) === name)),
      ...[...own].flatMap(id => opens.get(id) ?? []),
    ].filter(id => light.has(id))
  }
  return new Map(pages.map(page => [page, [...new Set(after(page))]]))
}
