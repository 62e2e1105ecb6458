/*
 * Checks the division into files and the preloading on a small invented module graph instead of a
 * real build. `planFiles` gives the file of each module, `nextModules` the modules to fetch after
 * a page. The expected results also depend on the tables in `src/config`, which both functions
 * read.
 */
import { expect, test } from 'vitest'
import { nextModules } from './next.ts'
import { pageFile, planFiles, type Graph, type Module } from './plan.ts'

const search = pageFile('pagesQuery/queryList/queryList')
const profile = pageFile('pagesFilter/detail/detail')
const list = pageFile('pagesLaw/list/list')
const record = pageFile('pagesOperate/record/record')
const chart = pageFile('pagesLaw/chart/chart')
const tab = 'src/routes/pagesLaw/list/components/tab.vue'
const library = 'node_modules/drawing/index.js'

// prettier-ignore
const modules: Record<string, Partial<Module>> = {
  'src/main.ts': { lazyImports: ['src/pageFiles.ts', 'src/consent.ts'] },
  'src/consent.ts': { imports: ['src/Popup.vue'] },
  'src/Popup.vue': {},
  'src/pageFiles.ts': { lazyImports: [search, profile, list, record, chart] },
  [search]: { imports: ['src/Avatar.vue', 'src/Popup.vue'] },
  [profile]: { imports: ['src/Avatar.vue', 'src/Head.vue'] },
  [list]: { lazyImports: [tab], code: `go('pagesLaw/chart/chart'); ask('/vqr/api/v1/list')` },
  [tab]: { imports: ['src/Card.vue', 'src/Chip.vue', 'src/open.ts'] },
  [record]: { imports: ['src/Card.vue', 'src/Head.vue'] },
  [chart]: { imports: [library] },
  [library]: {},
  'src/open.ts': { code: `go('pagesOperate/record/record')` },
  'src/Avatar.vue': {},
  'src/Head.vue': {},
  'src/Chip.vue': {},
  'src/Card.vue': { code: ' '.repeat(50_000) },
}
/**
 * A changed module replaces the old entry as a whole: `Card.vue` with nothing but new imports
 * loses its 50,000 characters of code.
 */
const graphOf = (changed: typeof modules = {}): Graph =>
  new Map(
    Object.entries({ ...modules, ...changed }).map(([id, module]) => [
      id,
      { code: '', imports: [], lazyImports: [], ...module },
    ]),
  )

// `Head.vue` serves `profile` and `pagesOperate`, but a single page of the main road wins over
// packages. `Card.vue` serves two packages and has more code than `SMALL` (12,000), so it keeps a
// shared file.
test.each([
  ['src/Popup.vue', 'base'],
  ['src/Avatar.vue', 'common'],
  ['src/Head.vue', 'profile'],
  [list, 'pagesLaw'],
  [tab, 'pagesLaw'],
  ['src/Card.vue', 'pagesLaw~pagesOperate'],
  [chart, undefined],
  [library, undefined],
])('the build puts the module %s into the file %s', (id, file) => {
  expect(planFiles(graphOf()).get(id)).toBe(file)
})

test('shared modules that are too small for a file of their own go into the file "blocks"', () => {
  // Card and Chip are now needed by the same two packages and have 0 characters together, so their
  // shared file is dissolved. Head has three users, one fewer than `WIDELY`, and stays with
  // `profile`.
  const files = planFiles(graphOf({ 'src/Card.vue': { imports: ['src/Chip.vue', 'src/Head.vue'] } }))
  expect(['Card', 'Chip', 'Head'].map(name => files.get(`src/${name}.vue`))).toEqual(['blocks', 'blocks', 'profile'])
})

test('after a list page its tab and the page that the tab opens are preloaded, but no large library', () => {
  // The list page also names the chart, which is dropped as heavy, and an API path, which matches
  // no module.
  expect(nextModules(graphOf()).get(list)).toEqual([tab, record])
})
