import { awaitsAnswer } from './kit/http'
import { giveUp } from './kit/opening'
import { front, type Page } from './kit/pages'
import { loadPage } from './pages'

/** Written by the build (scripts/packing). */
interface Ahead {
  /** What is needed together, with one of the pages in it. */
  loads: { page?: string; files: string[] }[]
  /** The loads that follow a page, the likeliest first. */
  next: Record<string, number[] | undefined>
}

/** Half of a browser's connections stay free for a tap. */
const AT_ONCE = 3

let ahead: Ahead | undefined
const fetched = new Set<string>()

const idle = () => new Promise(resolve => (globalThis.requestIdleCallback ?? setTimeout)(resolve))

/** Waits until the user waits for nothing; false when the page has been left. */
async function rests(page: Page) {
  while (front.value === page) {
    await idle()
    if (!giveUp.value && !awaitsAnswer()) return front.value === page
    await new Promise(resolve => setTimeout(resolve, 50))
  }
  return false
}

const isMissing = (file: string) => !fetched.has(file) && !document.querySelector(`link[href$="${file}"]`)

/** Only into the cache: some browsers never try a failed import again. */
async function fetchFile(file: string) {
  const answer = await fetch(`/${file}`, { priority: 'low' })
  if (!answer.ok) throw new Error(`${file} answers ${answer.status}`)
  await answer.blob()
  fetched.add(file)
}

/** Makes ready what the taps of a page open, a little at a time and only while it rests. */
export async function fetchAhead(page: Page) {
  await idle()
  ahead ??= (await (await fetch('/ahead.json')).json()) as Ahead
  for (const place of ahead.next[page.path] ?? []) {
    const load = ahead.loads[place]
    const missing = load.files.filter(isMissing)
    while (missing.length && (await rests(page))) await Promise.all(missing.splice(0, AT_ONCE).map(fetchFile))
    if (!(await rests(page))) return
    if (load.page) await loadPage(load.page)
  }
}
