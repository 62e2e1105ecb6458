import { awaitsAnswer } from './kit/http'
import { giveUp } from './kit/opening'
import { front, type Page } from './kit/pages'
import { loadPage } from './pages'

/** Written by the build (scripts/packing). */
interface Ahead {
  /** Files that are needed together. `page` is the path of a page in them. */
  loads: { page?: string; files: string[] }[]
  /** For the path of a page: the indices in `loads` of what the user may open from there, the most likely first. */
  next: Record<string, number[] | undefined>
}

/** How many files are fetched at once. A browser has six connections to a host: three stay free for the user's taps. */
const AT_ONCE = 3

let ahead: Ahead | undefined
const fetched = new Set<string>()

const idle = () => new Promise(resolve => (globalThis.requestIdleCallback ?? setTimeout)(resolve))

/** Resolves as soon as the user isn't waiting for a page or an answer. False if the user has left this page. */
async function rests(page: Page) {
  while (front.value === page) {
    await idle()
    if (!giveUp.value && !awaitsAnswer()) return front.value === page
    await new Promise(resolve => setTimeout(resolve, 50))
  }
  return false
}

const isMissing = (file: string) => !fetched.has(file) && !document.querySelector(`link[href$="${file}"]`)

/** Fetches a file into the browser's cache. It isn't imported yet: some browsers never retry a failed import. */
async function fetchFile(file: string) {
  const answer = await fetch(`/${file}`, { priority: 'low' })
  if (!answer.ok) throw new Error(`${file} answers ${answer.status}`)
  await answer.blob()
  fetched.add(file)
}

/** Loads the pages that the user may open from this one, a few files at a time, and only while the app is idle. */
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
