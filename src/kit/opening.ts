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
   * What a page is about, such as an enterprise. It is read from the store at the tap that opens the page. When the
   * page opens, it is written back, as the store may have changed meanwhile.
   */
  subject?: { read(): object; write(subject: object): void }
  /** Asks the server for the app's start file: a new name means a new release. Undefined without an answer. */
  findStartFile(path: string): Promise<string | undefined>
  /**
   * Called when code could not be fetched. `pages` are the pages that would be open now if the fetch had succeeded.
   * `retry` repeats the navigation; it is missing if the code was only for a part of the open page.
   */
  onMissingCode(startFile: string | undefined, pages: Page[], retry?: () => Promise<boolean>): void
  /** Debug builds show this in place of a page that doesn't exist or breaks while it opens. */
  errorPage?: () => Promise<Component>
}

let setting: Setting
export const setUp = (given: Setting) => {
  setting = given
}
const handOver = (subject?: object) => subject && setting.subject?.write(subject)

/** A page to open. What it is about is read from the store now, as the store may change before the page opens. */
export const toOpen = (url: PageUrl): Opening => ({ url, subject: setting.subject?.read() })

class MissingCode extends Error {
  startFile?: string
}

/** Cancels the tap that is waiting for a page's code or an answer. Undefined when no tap is waiting. */
export const giveUp = shallowRef<() => true>()
watch(front, () => giveUp.value?.(), { flush: 'sync' })

/**
 * Makes a tap wait for a page's code or an answer, and shows a progress bar meanwhile. Gives undefined when the user
 * gives up: goes back, comes to another page, or taps something else that has to load.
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

/** Waits for code that belongs to the page at `path`; undefined when the user has given up. */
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

/** Fetches code that a tap needs on the open page. Undefined when the user has given up, or was told of a failure. */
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

/** A page of the stack whose code is fetched only when the user goes back to it. Empty if the app no longer has it. */
export function closedPage({ url, subject }: Opening): Page[] {
  const address = readAddress(url)
  const route = findRoute(address.path)
  return route ? [{ ...newPage(address, route), subject }] : []
}

/** In a debug build, a page that says why another one doesn't open. */
async function refused(address: Address, reason: unknown) {
  console.error(reason)
  if (!setting.errorPage) return undefined
  return newPage(
    address,
    { path: address.path as RouteEntry['path'], meta: {}, window: { navigationBarTitleText: '页面错误' } },
    await setting.errorPage(),
  )
}

/** Fetches the code of the page at `url`. Undefined when it may not be opened, or the user has given up. */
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

/** Says which pages lie `beneath` the one that opens. Open pages that aren't in `kept` are closed. */
export type Arrange = () => { beneath: Page[]; kept: Page[] }

/** Fetches a page's code, then opens the page where `arrange` says. */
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
