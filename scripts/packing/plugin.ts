import { relative } from 'node:path'
import { normalizePath, type Plugin, type Rolldown } from 'vite'
import { nextModules } from './next.ts'
import { planFiles, routeOf, type Graph } from './plan.ts'

/** The most chunks that the app prefetches while a page is open. Files that these chunks import aren't counted. */
const MOST_AHEAD = 8

const local = (id: string) => (id.startsWith('\0') ? id : normalizePath(relative('', id)))

/**
 * Builds the app into few files, and writes "ahead.json": the files that each page fetches ahead while the user is
 * idle.
 */
export function packing(): Plugin {
  const graph: Graph = new Map()
  let files = new Map<string, string>()
  const groups: Rolldown.CodeSplittingGroup[] = [
    { name: 'start', tags: ['$initial'], priority: 1 },
    { name: id => files.get(local(id))?.replace(/[^~]*\/|\.\w+/g, '') ?? null, includeDependenciesRecursively: false },
  ]
  return {
    name: 'packing',
    apply: 'build',
    config: () => ({ build: { rolldownOptions: { output: { codeSplitting: { groups } } } } }),
    buildEnd() {
      for (const id of this.getModuleIds()) {
        const { code, importedIds, dynamicallyImportedIds } = this.getModuleInfo(id)!
        graph.set(local(id), {
          code: code ?? '',
          imports: importedIds.map(local),
          lazyImports: dynamicallyImportedIds.map(local),
        })
      }
      files = planFiles(graph)
    },
    generateBundle(_, bundle) {
      const chunks = Object.values(bundle).filter(file => file.type === 'chunk')
      this.emitFile({ type: 'asset', fileName: 'ahead.json', source: JSON.stringify(aheadOf(graph, chunks)) })
    },
  }
}

/**
 * Makes the content of "ahead.json": for each page, the files that the app loads early, because the user is likely to
 * need them next.
 */
function aheadOf(graph: Graph, chunks: Rolldown.OutputChunk[]) {
  const byName = new Map(chunks.map(chunk => [chunk.fileName, chunk]))
  const byModule = new Map(chunks.flatMap(chunk => chunk.moduleIds.map(id => [local(id), chunk])))

  function withImports(first: Rolldown.OutputChunk) {
    const files = new Set([first.fileName])
    for (const name of files) {
      const chunk = byName.get(name)
      for (const file of [...(chunk?.imports ?? []), ...(chunk?.viteMetadata?.importedCss ?? [])]) files.add(file)
    }
    return [...files]
  }

  const started = withImports(chunks.find(chunk => chunk.isEntry)!)
  const needed: Rolldown.OutputChunk[] = []
  const next: Record<string, number[]> = {}
  for (const [page, ids] of nextModules(graph)) {
    const there = [...started, ...withImports(byModule.get(page)!)]
    const missing = [...new Set(ids.flatMap(id => byModule.get(id) ?? []))].filter(
      chunk => !there.includes(chunk.fileName),
    )
    next[`/${routeOf(page)}`] = missing
      .slice(0, MOST_AHEAD)
      .map(chunk => (needed.includes(chunk) ? needed.indexOf(chunk) : needed.push(chunk) - 1))
  }
  const loads = needed.map(chunk => {
    const route = chunk.moduleIds.map(id => routeOf(local(id))).find(Boolean)
    return { page: route && `/${route}`, files: withImports(chunk).filter(file => !started.includes(file)) }
  })
  return { loads, next }
}
