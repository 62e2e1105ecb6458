import { spawn, type ChildProcess } from 'node:child_process'
import { once } from 'node:events'
import { existsSync } from 'node:fs'
import { createServer, type AddressInfo } from 'node:net'
import type { Readable } from 'node:stream'
import { afterAll, afterEach, beforeAll, inject, vi } from 'vitest'
import { keepPictures } from '../failedPictures'
import { waitForever } from '../patience'
import { controls, find } from '../road'

/** The program with which the tests control Debian's WebKit. Browsers on iPhones use the same engine. */
const DRIVER = '/usr/bin/WebKitWebDriver'
export const hasWebkit = existsSync(DRIVER) && existsSync('/usr/bin/Xvfb')
if (!hasWebkit) console.warn('The walk in WebKit is left out: it needs Debian’s webkit2gtk-driver and xvfb.')

const ELEMENT = 'element-6066-11e4-a52e-4f735466cecf'
type Element = { [ELEMENT]: string }

let session = ''

/** Sends a command of the WebDriver protocol. */
async function call(path: string, body?: object, method = body ? 'POST' : 'GET') {
  const answer = await fetch(session + path, { method, body: body && JSON.stringify(body) })
  const { value } = await answer.json()
  if (!answer.ok) throw new Error(`${path}: ${value.error} ${value.message}`)
  return value
}

async function freePort() {
  const probe = createServer().listen(0, '127.0.0.1')
  await once(probe, 'listening')
  const { port } = probe.address() as AddressInfo
  probe.close()
  return port
}

const running: ChildProcess[] = []

async function start() {
  const screen = spawn('Xvfb', ['-displayfd', '3', '-screen', '0', '800x1000x24'], {
    stdio: ['ignore', 'ignore', 'ignore', 'pipe'],
  })
  running.push(screen)
  const [display] = await once(screen.stdio[3] as Readable, 'data')
  const env: NodeJS.ProcessEnv = {
    ...process.env,
    DISPLAY: `:${String(display).trim()}`,
    GDK_BACKEND: 'x11',
    GIO_USE_NETWORK_MONITOR: 'base', // online also on a machine without a network
  }
  // As root, WebKit can't create its sandbox.
  if (process.getuid?.() === 0) env.WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS = '1'
  const port = await freePort()
  const driver = spawn(DRIVER, [`--port=${port}`], { env, stdio: 'ignore' })
  running.push(driver)
  const address = `http://127.0.0.1:${port}/session`
  await vi.waitFor(() => fetch(address), 45_000)
  session = address
  const { sessionId } = await call('', { capabilities: {} })
  session += `/${sessionId}`
  await call('/window/rect', { width: 390, height: 844 })
}

/** For pictures of failed tests. */
const screen = {
  url: () => call('/url'),
  screenshot: async () => Buffer.from(await call('/screenshot'), 'base64'),
}

export function useWebkit() {
  beforeAll(start)
  afterEach(context => keepPictures(context, [screen]))
  // Ending the virtual screen ends the browser too.
  afterAll(() => running.forEach(program => program.kill()))
}

export const evaluate = (script: string, ...args: unknown[]) => call('/execute/sync', { script, args })
export const windows = (): Promise<string[]> => call('/window/handles')
export const path = async () => new URL(await call('/url')).pathname
/** The browser's back button. It skips history entries that were made without a tap. */
export const back = () => call('/back', {})

/** Makes all further commands apply to the first iframe of the page, or of the current iframe. */
export const enterFrame = () => call('/frame', { id: 0 })
export const reload = () => call('/refresh', {})

/** Opens the app as after its installation, with nothing stored but `storage`. */
export async function openApp(address: string, storage: Record<string, unknown> = {}, site = inject('app')) {
  await call('/url', { url: `${site}/static/icon.svg` })
  await evaluate(
    `localStorage.clear()
    for (const [key, value] of Object.entries(arguments[0])) localStorage.setItem(key, JSON.stringify(value))`,
    storage,
  )
  await call('/url', { url: site + address })
  // On an iPhone, both clicks of a double tap have the `detail` 1. The test's mouse would give the second click a 2.
  await evaluate(`Object.defineProperty(UIEvent.prototype, 'detail', { get: () => 1 }); (${waitForever})()`)
}

const place = async (name: string, kinds: string) =>
  (await find<Element>(script => evaluate(`return ${script}`), name, kinds))[ELEMENT]

export const see = (text: string, kinds = '*') => place(text, kinds)
export const type = async (field: string, text: string) =>
  call(`/element/${await place(field, 'input')}/value`, { text })

/** Taps the first control with this name or text. */
export const tap = async (name: string) => call(`/element/${await place(name, controls)}/click`, {})

const [down, up] = ['pointerDown', 'pointerUp'].map(type => ({ type, button: 0 }))
const pause = (duration: number) => ({ type: 'pause', duration })

async function touch(name: string, kinds: string, ...steps: object[]) {
  const origin = { [ELEMENT]: await place(name, kinds) }
  const actions = [{ type: 'pointerMove', x: 0, y: 0, origin }, ...steps]
  await call('/actions', {
    actions: [{ type: 'pointer', id: 'finger', parameters: { pointerType: 'mouse' }, actions }],
  })
}

export const tapTwice = (name: string) => touch(name, 'button', down, up, pause(20), down, up)
export const hold = (text: string) => touch(text, 'span', down, pause(600), up)
