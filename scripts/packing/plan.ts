// Which file of the build each module goes into. A slow network is paid by the round trip, so the files are few:
// a package of pages is one, and what several share lies in the file of exactly those who share it.
import { apart, mainRoad } from '../../src/config/likelyPages.ts'

export interface Module {
  code: string
  imports: string[]
  lazyImports: string[]
}

/** The app's modules by their path from the project's root. */
export type Graph = Map<string, Module>

/** Shared by so many, a module goes where everybody finds it. */
const WIDELY = 4

/** Fewer characters of code are not worth a round trip of their own. */
const SMALL = 12_000

const smallLibraries = /node_modules\/(vue|@vue|@vueuse|vant|@vant|dayjs|js-md5|dompurify)\//
const isBig = (id: string) =>
  id === 'src/data/regions.json' || (id.includes('node_modules/') && !smallLibraries.test(id))

export const pageFile = (route: string) => `src/routes/${route}.vue`
export const routeOf = (id: string) =>
  id.includes('/components/') ? undefined : /^src\/routes\/(.+)\.vue$/.exec(id)?.[1]
export const packageOf = (id: string) => /^src\/routes\/(\w+)\//.exec(id)?.[1]

/** The modules with all that `next` leads to, the nearest first. */
export function reach(graph: Graph, roots: string[], next = (module: Module) => module.imports) {
  const found = new Set(roots.filter(id => graph.has(id)))
  for (const id of found) for (const other of next(graph.get(id)!)) if (graph.has(other)) found.add(other)
  return found
}

/** Whoever imports a big library stays apart with it, and is fetched only when it is opened. */
export const isHeavy = (graph: Graph, id: string) => [...reach(graph, [id])].some(isBig)

/** What is fetched as a whole, with its modules: a page of the main road or one apart, a package with its tabs, any other lazy import. */
function unitsOf(graph: Graph) {
  const lazy = new Set([...graph.values()].flatMap(module => module.lazyImports))
  const units = new Map<string, Set<string>>()
  function add(name: string, root: string, takesAlong = (_id: string) => false) {
    const light = (id: string) => takesAlong(id) && !isHeavy(graph, id)
    const ids = reach(graph, [root], module => [...module.imports, ...module.lazyImports.filter(light)])
    units.set(name, new Set([...(units.get(name) ?? []), ...ids]))
    return ids
  }

  const road = Object.entries({ ...mainRoad, ...apart }).map(([name, route]) => add(name, pageFile(route)))
  const taken = [...road]
  for (const page of lazy) {
    const name = packageOf(page)
    if (!routeOf(page) || isHeavy(graph, page) || road.some(ids => ids.has(page))) continue
    taken.push(add(name!, page, id => packageOf(id) === name && !routeOf(id)))
  }
  for (const id of lazy) if (!taken.some(ids => ids.has(id))) add(id, id)
  return units
}

/** A module's imports have all its users and maybe more, so these files never import each other in a circle. */
function fileFor(id: string, units: string[], early: Set<string>) {
  const named = units.filter(unit => !unit.includes('/'))
  if (!named.length) return undefined
  if (id.endsWith('.css') || units.some(unit => early.has(unit))) return 'base'
  const road = named.filter(unit => unit in mainRoad)
  const widely = named.length >= WIDELY
  if (road.length) return widely || road.length > 1 ? 'common' : road[0]
  return widely ? 'blocks' : units.join('~')
}

/** The name of the file for each module; the bundler places those without one. */
export function planFiles(graph: Graph) {
  const users = new Map<string, string[]>()
  for (const [unit, ids] of unitsOf(graph)) for (const id of ids) users.set(id, [...(users.get(id) ?? []), unit])

  // What the start itself fetches later must not bring the pages' files with it.
  const early = new Set([...reach(graph, ['src/main.ts'])].flatMap(id => graph.get(id)!.lazyImports))
  const files = new Map([['src/pageFiles.ts', 'common']])
  for (const [id, units] of users) {
    const file = !isHeavy(graph, id) && fileFor(id, units, early)
    if (file) files.set(id, file)
  }

  const isShared = (id: string) => files.get(id)?.includes('~')
  for (const name of new Set(files.values())) {
    if (!name.includes('~')) continue
    const own = [...files.keys()].filter(id => files.get(id) === name)
    const ids = [...reach(graph, own)].filter(isShared)
    const size = ids.reduce((sum, id) => sum + graph.get(id)!.code.length, 0)
    if (size < SMALL) for (const id of ids) files.set(id, 'blocks')
  }
  return files
}
