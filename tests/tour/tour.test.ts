/*
 * Tours the app: each line from the folder `lines` becomes a concurrent test that takes a
 * simulated phone, lets `visit` try the page, fails on any fault and otherwise compares the page's
 * texts with a kept file. Two tests before them check that lines, kept files and page sources
 * match one another. The phones come from a shared pool, to which only those without a fault
 * return. The last group runs the same `resultOf` on a page with chosen faults, to prove that the
 * tour finds them.
 */
import { readdirSync, rmSync } from 'node:fs'
import { availableParallelism } from 'node:os'
import { join } from 'node:path'
import { chromium, type Browser } from 'playwright-core'
import { afterAll, beforeAll, describe, expect, inject, test, vi } from 'vitest'
import { withoutLine } from './coverage'
import { line, nameOf, type Line } from './line'
import { newPhone, type Phone } from './phone'
import { visit } from './visit'

const lines = Object.values(import.meta.glob<Line[]>('./lines/*.ts', { eager: true, import: 'default' })).flat()
/**
 * These are the sources as plain text, so `withoutLine` can look for tabs without running a page.
 */
const sources = import.meta.glob<string>(['../../src/routes/**/*.vue', '!../../src/routes/**/components/**'], {
  eager: true,
  query: '?raw',
  import: 'default',
})

/** `npm run tour` sets these two environment variables. */
const prefixes = process.env.TOUR_PREFIXES?.split(' ').filter(Boolean) ?? []
/**
 * If this is unset, the tests of the lines still save pictures of faults, in `.failed`, but none
 * of the pages themselves.
 */
const pictures = process.env.TOUR_PICTURES
const isChosen = (address: string) => !prefixes.length || prefixes.some(prefix => address.startsWith(prefix))

// Several pages are tested at the same time, each on its own simulated phone. The browser has a process for each phone.
vi.setConfig({ maxConcurrency: prefixes.length ? 2 : Math.min(8, availableParallelism()), testTimeout: 300_000 })

let browser: Browser
/**
 * Idle phones. `pop` is synchronous, so two concurrent tests can't take the same phone. An empty
 * pool leads to a new phone.
 */
const free: Phone[] = []

beforeAll(async () => {
  browser = await chromium.connect(inject('browser'))
})
afterAll(() => browser?.close())

async function resultOf(line: Line, folder?: string) {
  const phone = free.pop() ?? (await newPhone(browser))
  const { faults, texts } = await visit(phone, line, folder, Boolean(folder && pictures))
  // After a fault the simulated phone is closed, so that the fault can't affect the test of the next page.
  if (faults.length) await phone.close()
  else free.push(phone)
  return { faults: faults.join('\n  '), texts }
}

/** The file with the texts of a page, in the folder of its package. */
const keptTexts = (line: Line) => {
  // The name `a/tabs?sel=12` becomes `a/tabs-sel-12`, so its file is `texts/a/tabs-sel-12.txt`.
  // Deeper slashes turn into hyphens too: `a/b/c` and `a/b-c` would share a file, which the next
  // test rules out.
  const [folder, ...name] = nameOf(line)
    .replace(/[^\p{L}\d/]+/gu, '-')
    .split('/')
  return join(import.meta.dirname, 'texts', folder, `${name.join('-')}.txt`)
}

test('each file of kept texts belongs to a line', () => {
  const known = new Set(lines.map(keptTexts))
  expect(known.size, 'two lines have the same file').toBe(lines.length)
  const folder = join(import.meta.dirname, 'texts')
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter(file => file.endsWith('.txt'))
  const left = files.map(file => join(folder, file)).filter(file => !known.has(file))
  // As with new files, which vitest writes, the folder is put right except in CI.
  if (process.env.CI) expect(left).toEqual([])
  for (const file of left) rmSync(file)
})

test('every page and every tab has a line', () => {
  expect(withoutLine(sources, lines).filter(isChosen), 'without a line in tests/tour/lines').toEqual([])
  // Without this check, a mistyped prefix would choose no line, and the run would pass without
  // testing a page.
  expect(lines.map(nameOf).some(isChosen), `some line begins with ${prefixes.join(' or ')}`).toBe(true)
})

for (const line of lines.filter(line => isChosen(nameOf(line)))) {
  // A concurrent test needs the `expect` of its own context, or vitest can't tell which test a
  // snapshot belongs to.
  test.concurrent(nameOf(line), async ({ expect }) => {
    const { faults, texts } = await resultOf(line, pictures ?? '.failed')
    // This comes before the snapshot, so the texts of a faulty page are neither compared nor
    // written. The empty stack keeps the report down to the message.
    if (faults) throw Object.assign(new Error(`${nameOf(line)}\n  ${faults}`), { stack: '' })
    await expect(texts, 'docs/tour.md tells how to accept new texts').toMatchFileSnapshot(keptTexts(line))
  })
}

describe.runIf(isChosen('dev/faults'))('the tour itself', { concurrent: true }, () => {
  test('reports a page and a tab that have no line', () => {
    const files = {
      'routes/a/tabs.vue': "const tabs = {\n  0: () => import('./x.vue'),\n  12: () => import('./y.vue'),\n}",
      'routes/a/plain.vue': '',
    }
    expect(withoutLine(files, [line('a/tabs?sel=0')])).toEqual(['a/tabs?sel=12', 'a/plain'])
  })

  // prettier-ignore
  test.each([
    ['none', /^$/],
    ['throws', /sample's answers: [^]*throws Error: made to throw/],
    ['wide', /sample's answers: is wider than the screen: 330 px/],
    ['unknown', /sample's answers: asks what the sample can't answer: \/nowhere/],
    ['nameless', /sample's answers: bars some users: button-name: <button/],
    ['misnamed', /sample's answers: bars some users: label-content-name-mismatch: <button/],
    ['hidden link', /sample's answers: bars some users: link-in-text-block: <a/],
    ['skips', /sample's answers: bars some users: heading-order: <h3/],
    ['pushes', /sample's answers: moves by 0, \d+ px: <button/],
    ['starts over', /^left and come back: moves by 0, -?\d+ px: <button/],
    ['overtakes', /^with the newest answer first: moves by 0, \d+ px: <button/],
    ['zero', /^with every answer refused: claims "共0家"/],
    ['waits', /^with every answer refused: still waits: 加载中/],
    ['deaf', /^after its retry: doesn't show/],
    ['trusting', /^with no data: [^]*throws TypeError/],
    ['glued', /^with null fields: shows "名称null"/],
    ['remembers', /^with every answer refused: claims "共0家"/],
  ])('finds on a page with the fault "%s" %s', async (fault, found) => {
    // Each fault begins with the step of `visit` that found it. A pattern with `^` therefore also
    // proves that no earlier step found one: "zero" has to pass with normal answers and fail once
    // requests are refused.
    const { faults } = await resultOf(line(`dev/faults?fault=${fault}`, { shows: '云屿' }))
    expect(faults).toMatch(found)
  })
})
