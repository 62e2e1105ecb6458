import { awaitsAnswer } from './kit/http'
import { giveUp } from './kit/opening'
import { front, type Page } from './kit/pages'
import { loadPage } from './pages'

/** The content of "ahead.json", which the build writes (scripts/packing). */
interface Ahead {
  /** Each entry has a file and all files that it imports. `page` is the path of a page whose code is in these files. */
  loads: { page?: string; files: string[] }[]
  /** What the user may open next, by the path of the current page: indices in `loads`, the most likely first. */
  next: Record<string, number[] | undefined>
}

/** How many files are fetched at once. A browser has six connections to a host: three stay free for the user's taps. */
const AT_ONCE = 3

let ahead: Ahead | undefined
const fetched = new Set<string>()

const idle = () => new Promise(resolve => (globalThis.requestIdleCallback ?? setTimeout)(resolve))

/** Waits until the user no longer waits for a page or an answer. Returns false if the user has left the given page. */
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
  for (const index of ahead.next[page.path] ?? []) {
    const load = ahead.loads[index]
    const missing = load.files.filter(isMissing)
    while (missing.length && (await rests(page))) await Promise.all(missing.splice(0, AT_ONCE).map(fetchFile))
    if (!(await rests(page))) return
    if (load.page) await loadPage(load.page)
  }
}
