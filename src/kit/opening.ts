import { shallowRef, watch, type Component } from 'vue'
import { AppConfiguration } from '@/config/app'
import { findRoute, type RouteEntry } from '@/config/routes'
import { readAddress, type Address, type PageUrl } from './address'
import { newHooks } from './hooks'
import { front, place, stack, type Opening, type Page } from './stack'

export interface Setting {
  /** Gives the component of a page. Rejects when its code can't be fetched. */
  load(path: string): Promise<Component>
  /** What pages read from the store when they open. */
  subject?: { read(): object; write(subject: object): void }
  /** The file that the app would start with after a reload at this path; undefined without an answer that names one. */
  findStartFile(path: string): Promise<string | undefined>
  /**
   * Told when code could not be fetched. `pages` are those that the user would have now; `retry` asks for the same move
   * again, and is lacking where no page was to open.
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

/** A page is about what stands in the store when it is asked for, however late it opens. */
export const toOpen = (url: PageUrl): Opening => ({ url, subject: setting.subject?.read() })

class MissingCode extends Error {
  startFile?: string
}

/** Gives up what the user waits for; there only while they do. */
export const giveUp = shallowRef<() => true>()
watch(front, () => giveUp.value?.(), { flush: 'sync' })

/**
 * What a tap needs before something can open. The user sees that it is opening; undefined when they gave up, went on or
 * tapped something else.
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

/** Code for the page at a path, undefined when the user gave up. */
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

/** Code that a tap needs on its page; undefined when the user gave up, or was told that it can't be fetched. */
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

/** A page that a reload has closed; none when the app doesn't have it any more. */
export function closedPage({ url, subject }: Opening): Page[] {
  const address = readAddress(url)
  const route = findRoute(address.path)
  return route ? [{ ...newPage(address, route), subject }] : []
}

/** In place of a page that doesn't open, a debug build shows why. */
async function refused(address: Address, reason: unknown) {
  console.error(reason)
  if (!setting.errorPage) return undefined
  return newPage(
    address,
    { path: address.path as RouteEntry['path'], meta: {}, window: { navigationBarTitleText: '页面错误' } },
    await setting.errorPage(),
  )
}

/** The page of an address with its code fetched, or undefined when it isn't to be opened. */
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

/** Names the pages beneath the one that opens, and those that live on. */
export type Arrange = () => { beneath: Page[]; kept: Page[] }

/** Opens a page in the place that `arrange` names, once its code is there. */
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
