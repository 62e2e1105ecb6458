import { shallowRef, watch, type Component } from 'vue'
import { AppConfiguration } from '@/config/app'
import { findRoute, type RouteEntry } from '@/config/routes'
import { readAddress, type Address, type PageUrl } from './address'
import { newHooks } from './hooks'
import { front, place, stack, type Opening, type Page } from './stack'

export interface Setting {
  /** Gives the component of a page. Rejects when its code can't be fetched. */
  load(path: string): Promise<Component>
  /**
   * Reads and writes a page's subject, such as an enterprise, in the store. The subject is read at the tap that opens
   * the page. When the page opens, the subject is written back, because the store may have changed in between.
   */
  subject?: { read(): object; write(subject: object): void }
  /**
   * Asks the server for the name of the app's start file. A new name means a new release. Gives undefined if the server
   * doesn't answer.
   */
  findStartFile(path: string): Promise<string | undefined>
  /**
   * Called when code could not be fetched. `pages` are the pages that would be open now if the fetch had succeeded.
   * `retry` repeats the navigation. It is missing if the code was only for a part of the open page.
   */
  onMissingCode(startFile: string | undefined, pages: Page[], retry?: () => Promise<boolean>): void
  /** Only in debug builds: the page that opens in place of a page that doesn't exist, or that throws while it opens. */
  errorPage?: () => Promise<Component>
}

let setting: Setting
export const setUp = (given: Setting) => {
  setting = given
}
const handOver = (subject?: object) => subject && setting.subject?.write(subject)

/**
 * The address and the subject of a page to open. The subject is read from the store now, because the store may change
 * before the page opens.
 */
export const toOpen = (url: PageUrl): Opening => ({ url, subject: setting.subject?.read() })

class MissingCode extends Error {
  startFile?: string
}

/**
 * After a tap, the app may have to wait for a page's code or for an answer. This function ends the waiting. It is
 * undefined while the app isn't waiting.
 */
export const giveUp = shallowRef<() => true>()
watch(front, () => giveUp.value?.(), { flush: 'sync' })

/**
 * Waits for something that a tap needs, such as a page's code or an answer, and shows a progress bar meanwhile. Gives
 * undefined if the user gives up: goes back, opens another page, or taps something else that has to load.
 */
export function untilGivenUp<Result>(awaited: Promise<Result>) {
  let leave: () => true
  giveUp.value?.()
  return new Promise<Result | undefined>((resolve, reject) => {
    giveUp.value = leave = () => {
      resolve(undefined)
      return true
    }
    awaited.then(resolve, reject)
  }).finally(() => {
    if (giveUp.value === leave) giveUp.value = undefined
  })
}

/** Waits for code that belongs to the page at `path`. Gives undefined if the user gives up waiting. */
function fetchCode<Code>(code: Promise<Code>, path: string) {
  let limit: ReturnType<typeof setTimeout>
  const inTime = new Promise<Code>((resolve, reject) => {
    const fail = async (cause: unknown) => {
      const startFile = await setting.findStartFile(path)
      reject(Object.assign(new MissingCode(path, { cause }), { startFile }))
    }
    limit = setTimeout(fail, AppConfiguration.networkTimeout.downloadFile, 'No answer in time')
    code.then(resolve, fail)
  })
  return untilGivenUp(inTime).finally(() => clearTimeout(limit))
}

/**
 * Loads a JavaScript module that is needed after a tap, such as the QR scanner. Gives undefined if the user gives up
 * waiting, or if the module can't be loaded. A failure is shown to the user.
 */
export async function fetchPart<Code>(load: () => Promise<Code>) {
  const page = front.value!
  try {
    return await fetchCode(load(), page.path)
  } catch (error) {
    console.error(error)
    if (front.value === page) setting.onMissingCode((error as MissingCode).startFile, stack.value)
    return undefined
  }
}

let nextId = 1

const newPage = (address: Address, route: RouteEntry, view?: Component): Page => ({
  ...address,
  route,
  view,
  id: nextId++,
  url: (address.path + (address.search && `?${address.search}`)) as PageUrl,
  hooks: newHooks(),
})

/**
 * After a reload, creates a page beneath the page in front. Its code is fetched only when the user goes back to it.
 * Gives an empty list if the app no longer has such a page.
 */
export function closedPage({ url, subject }: Opening): Page[] {
  const address = readAddress(url)
  const route = findRoute(address.path)
  return route ? [{ ...newPage(address, route), subject }] : []
}

/** In a debug build, gives a page that shows why another page couldn't be opened. In other builds, gives undefined. */
async function refused(address: Address, reason: unknown) {
  console.error(reason)
  if (!setting.errorPage) return undefined
  return newPage(
    address,
    { path: address.path as RouteEntry['path'], meta: {}, window: { navigationBarTitleText: '页面错误' } },
    await setting.errorPage(),
  )
}

/**
 * Fetches the code of the page at `url`. Gives undefined if the page may not be opened or the user gives up waiting.
 */
async function prepare(url: string, allowed: (route: RouteEntry) => boolean) {
  const address = readAddress(url, front.value?.path)
  const route = findRoute(address.path)
  if (!route) return refused(address, `There is no page ${address.path}`)
  if (!allowed(route)) {
    console.error(`This move can't open ${address.path}`)
    return undefined
  }
  const view = await fetchCode(setting.load(address.path), address.path)
  return view && newPage(address, route, view)
}

/**
 * What happens to the other pages when a page opens. `beneath`: the pages to which the user can go back. `kept`: all
 * pages that stay mounted, such as a tab page in the background.
 */
export type Arrange = () => { beneath: Page[]; kept: Page[] }

/** Fetches a page's code, then opens the page at the place in the page stack that `arrange` gives. */
export async function open(
  { url, subject }: Opening,
  retry: () => Promise<boolean>,
  arrange: Arrange,
  allowed: (route: RouteEntry) => boolean = () => true,
) {
  try {
    const page = await prepare(url, allowed)
    if (!page) return false
    handOver(subject)
    page.subject = subject
    const { beneath, kept } = arrange()
    if (await place(page, beneath, kept)) return true
    const instead = await refused(page, page.failure)
    return instead ? await place(instead, beneath, kept) : false
  } catch (error) {
    if (!(error instanceof MissingCode)) throw error
    console.error(error)
    setting.onMissingCode(error.startFile, [...arrange().beneath, ...closedPage({ url, subject })], retry)
    return false
  }
}
