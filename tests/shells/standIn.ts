// Runs the build for phones in Chromium, with Capacitor's real JavaScript bridge. Only the native side is simulated.
import { execFile } from 'node:child_process'
import { existsSync, mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { extname, join } from 'node:path'
import { promisify } from 'node:util'
import type { Page, Route } from 'playwright-core'
import { afterAll, afterEach, beforeAll, expect } from 'vitest'
import { api } from '../../server/api'
import { openOnNewPhone } from '../browser'
import { bridgeOf, configOf, pluginsOf, type Platform, type PluginHeader } from './plugins'

const origin = 'https://localhost'
export const sample = 'http://localhost:3000'
export const folder = mkdtempSync(join(tmpdir(), 'veqora-phones-'))

export function makePhones(args: string[], settings = {}) {
  const own = Object.entries(process.env).filter(([name]) => !/^(VITE|NODE_ENV|MODE|BUILD_FOLDER|APP_ID)/.test(name))
  const env = { ...Object.fromEntries(own), PHONES_FOLDER: folder, ...settings }
  return promisify(execFile)(process.execPath, ['scripts/phones.mjs', ...args], { env })
}

beforeAll(() => makePhones(['debug']), 400_000)
afterAll(() => rmSync(folder, { recursive: true, force: true }))

/** Mistakes that make any test fail: a crash, a missing plugin, a request that doesn't go through the bridge. */
const faults: string[] = []
afterEach(() => expect(faults.splice(0)).toEqual([]))

type Options = Record<string, any>

/**
 * What the simulated phone answers when the app calls a plugin. Each key is a method, such as "Device.getId". An
 * `Error` makes the call fail.
 */
export type Answers = Record<string, object | ((options: Options) => unknown)>

interface Call {
  callbackId: string
  pluginId: string
  methodName: string
  options: Options
}

export async function askSample({ url, method, headers, data, dataType }: Options) {
  let body = data
  if (dataType === 'formData') {
    body = new FormData()
    for (const { key, value, type, contentType, fileName } of data)
      body.append(
        key,
        type === 'string' ? value : new File([Buffer.from(value, 'base64')], fileName, { type: contentType }),
      )
    delete headers['content-type']
  }
  const answer = await api.fetch(new Request(url, { method, headers, body }))
  return { url, status: answer.status, headers: Object.fromEntries(answer.headers), data: await answer.json() }
}

const usualAnswers: Answers = {
  'CapacitorHttp.request': askSample,
  'Device.getInfo': { model: 'One', manufacturer: 'Maker', operatingSystem: 'system', osVersion: '17' },
  'Device.getId': { identifier: 'device-1' },
  'Network.getStatus': { connected: true, connectionType: 'wifi' },
  'Filesystem.getUri': ({ path }: Options) => ({ uri: `file:///cache/${path}` }),
  'Filesystem.writeFile': ({ path }: Options) => ({ uri: `file:///cache/${path}` }),
  'Filesystem.readdir': new Error('The folder does not exist'),
  'Media.getAlbumsPath': { path: '/media' },
}

async function passOn(route: Route, url: string) {
  if (!url.startsWith(sample)) return route.abort()
  const answer = await api.fetch(new Request(url, { headers: route.request().headers() }))
  const body = Buffer.from(await answer.arrayBuffer())
  await route.fulfill({ status: answer.status, headers: Object.fromEntries(answer.headers), body })
}

/**
 * Answers the requests of the web view: for the app's files, for pictures and frames, and for data. Capacitor's bridge
 * sends GET requests for data to `/_capacitor_http_interceptor_`.
 */
function serve(route: Route) {
  const url = new URL(route.request().url())
  if (url.origin !== origin) {
    if (['fetch', 'xhr'].includes(route.request().resourceType())) faults.push(`beside the bridge: ${url}`)
    return passOn(route, url.href)
  }
  if (url.pathname === '/_capacitor_http_interceptor_') return passOn(route, url.searchParams.get('u')!)
  const path = join(folder, 'web', extname(url.pathname) ? decodeURIComponent(url.pathname) : 'index.html')
  return route.fulfill(existsSync(path) ? { path } : { status: 404 })
}

/** Runs in the page before Capacitor's JavaScript, and simulates the native app that this JavaScript talks to. */
function prepare([platform, PluginHeaders, hasHttp, storage]: [Platform, PluginHeader[], boolean, object]) {
  const view = window as any
  if (!localStorage.length)
    for (const [key, value] of Object.entries(storage)) localStorage.setItem(key, JSON.stringify(value))
  async function post(call: Call) {
    const result = await view.toPhone(call)
    if (result) view.Capacitor.fromNative({ ...call, ...result })
  }
  Object.assign(view, { WEBVIEW_SERVER_URL: location.origin, Capacitor: { Plugins: {}, PluginHeaders } })
  if (platform === 'android') {
    view.androidBridge = { postMessage: (text: string) => post(JSON.parse(text)) }
    view.CapacitorHttpAndroidInterface = { isEnabled: () => hasHttp }
  } else {
    view.webkit = { messageHandlers: { bridge: { postMessage: post } } }
    view.CapacitorNativeConfig = { httpEnabled: hasHttp }
  }
  // Both phone apps pass the addresses of other websites to the system.
  view.navigation.addEventListener('navigate', (move: Event & { destination: { url: string } }) => {
    if (move.destination.url.startsWith(`${location.origin}/`)) return
    move.preventDefault()
    void view.toPhone({ pluginId: 'System', methodName: 'open', options: move.destination.url })
  })
}

interface Start {
  answers?: Answers
  storage?: object
  /** The link that starts the app. */
  link?: string
  before?: (page: Page) => Promise<unknown>
}

export async function openShell(platform: Platform, address: string, start: Start = {}) {
  const { storage = { token: `sample copy ${crypto.randomUUID()}` }, link, before } = start
  const answers = { ...usualAnswers, ...start.answers }
  const calls: Call[] = []
  const listeners = new Map<string, Call>()
  const page = await openOnNewPhone('/static/icon.svg')
  page.on('pageerror', error => faults.push(error.message))
  page.on('console', message => message.text().includes('not implemented') && faults.push(message.text()))

  await page.exposeFunction('toPhone', async (call: Call) => {
    const { pluginId, methodName, options } = call
    calls.push(call)
    if (methodName === 'addListener') {
      listeners.set(options.eventName, call)
      return options.eventName === 'appUrlOpen' && link && { success: true, data: { url: link } }
    }
    const answer = answers[`${pluginId}.${methodName}`] ?? {}
    const data = typeof answer === 'function' ? await answer(options) : answer
    return data instanceof Error ? { success: false, error: { message: data.message } } : { success: true, data }
  })
  const hasHttp = configOf(platform, folder).plugins?.CapacitorHttp?.enabled === true
  const values = JSON.stringify([platform, pluginsOf(platform, folder), hasHttp, storage])
  await page.addInitScript(`if (window === top) { (${prepare})(${values}); ${bridgeOf(platform)} }`)
  await page.context().route('**', serve)
  await before?.(page)
  await page.goto(origin + address)

  /**
   * `called('Clipboard.write')` returns the options of all calls of this plugin method so far. `called('System.open')`
   * returns the addresses that were opened outside the app.
   */
  const called = (name: string) =>
    calls.filter(call => `${call.pluginId}.${call.methodName}` === name).map(call => call.options)

  async function emit(event: string, data: object = {}) {
    await expect.poll(() => listeners.has(event)).toBe(true)
    const result = { ...listeners.get(event), success: true, data }
    await page.evaluate(result => (window as any).Capacitor.fromNative(result), result)
  }

  return { page, answers, calls, called, emit, soon: (name: string) => expect.poll(() => called(name)) }
}
