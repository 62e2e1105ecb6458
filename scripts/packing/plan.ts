// Decides which file of the build each module goes into. On a slow network each file costs a round trip, so there are
// few files. Each package of pages has one file, and modules that several packages need are in shared files.
import { apart, mainRoad } from '../../src/config/likelyPages.ts'

export interface Module {
  code: string
  imports: string[]
  lazyImports: string[]
}

/** The app's modules by their path from the project's root. */
export type Graph = Map<string, Module>

/**
 * If a module is needed by at least this many parts of the app, such as the folder `pagesLaw`, the module goes into a
 * shared file: `common` or `blocks`.
 */
const WIDELY = 4

/** A shared file with less code than this, in characters, isn't worth a round trip of its own. */
const SMALL = 12_000

const smallLibraries = /node_modules\/(vue|@vue|@vueuse|vant|@vant|dayjs|js-md5|dompurify)\//
const isBig = (id: string) =>
  id === 'src/data/regions.json' || (id.includes('node_modules/') && !smallLibraries.test(id))

export const pageFile = (route: string) => `src/routes/${route}.vue`
export const routeOf = (id: string) =>
  id.includes('/components/') ? undefined : /^src\/routes\/(.+)\.vue$/.exec(id)?.[1]
export const packageOf = (id: string) => /^src\/routes\/(\w+)\//.exec(id)?.[1]

/** The modules `roots`, and all that can be reached from them through `next`, the nearest first. */
export function reach(graph: Graph, roots: string[], next = (module: Module) => module.imports) {
  const found = new Set(roots.filter(id => graph.has(id)))
  for (const id of found) for (const other of next(graph.get(id)!)) if (graph.has(other)) found.add(other)
  return found
}

/**
 * Whether a module imports a large library. Such modules have their own file, which is fetched only when it is needed.
 */
export const isHeavy = (graph: Graph, id: string) => [...reach(graph, [id])].some(isBig)

/**
 * The units that the app imports lazily, each with all modules that it needs. A unit is a package (a folder of pages,
 * such as `pagesLaw`), a single page from `likelyPages.ts`, or any other lazy import.
 */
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

/**
 * Returns the file of the build that a module goes into. `units` names the parts of the app that need the module, such
 * as `pagesLaw`. After a change here, make sure that the files don't import each other in a circle.
 */
function fileFor(id: string, units: string[], early: Set<string>) {
  const named = units.filter(unit => !unit.includes('/'))
  if (!named.length) return undefined
  if (id.endsWith('.css') || units.some(unit => early.has(unit))) return 'base'
  const road = named.filter(unit => unit in mainRoad)
  const widely = named.length >= WIDELY
  if (road.length) return widely || road.length > 1 ? 'common' : road[0]
  return widely ? 'blocks' : units.join('~')
}

/** Which file of the build each module goes into. For modules that the result doesn't contain, the bundler decides. */
export function planFiles(graph: Graph) {
  const users = new Map<string, string[]>()
  for (const [unit, ids] of unitsOf(graph)) for (const id of ids) users.set(id, [...(users.get(id) ?? []), unit])

  // The lazy imports in the code with which the app starts. Modules that they share with pages go into the file `base`,
  // so that the start fetches no file of a page.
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
