/*
 * Runs saving, sharing and opening the browser's way against a stubbed `fetch`. A spy replaces
 * link clicks, and its call count stands for the downloads started. The cases cover repeated taps,
 * browsers that drop downloads, and loads that hang or break off.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { addContact } from './contacts'
import { openDocument } from './documents'
import { savePicture } from './pictures'
import { sharePicture } from './share'

/**
 * `fetchPicture` accepts only an `image/` type. Each call makes a new response, because a body can
 * be read only once.
 */
const answerPicture = async () => new Response(new Blob(['picture'], { type: 'image/png' }))
const save = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(() => {})
beforeEach(() => void save.mockClear())

test('a second tap while a picture is being saved or shared does nothing, and both taps report success', async () => {
  vi.stubGlobal('fetch', answerPicture)
  // A second share would reject with a name other than `AbortError` and so give false.
  const share = vi.fn().mockResolvedValueOnce(undefined).mockRejectedValue(new Error('A share is open'))
  vi.stubGlobal('navigator', { canShare: () => true, share })
  for (const act of [savePicture, (url: string) => sharePicture(url, '长图')])
    expect(await Promise.all([act('/code.png'), act('/code.png')])).toEqual([true, true])
  expect([save, share].map(done => done.mock.calls.length)).toEqual([1, 1])
  // The finished save has left `underway`, so the same address is saved again.
  await savePicture('/code.png')
  expect(save).toHaveBeenCalledTimes(2)
})

test.each([
  ['WeChat', 'Chrome/116.0.0.0 Mobile Safari/537.36 XWEB/1160117 MicroMessenger/8.0.47.2560 WeChat/arm64', false],
  ['QQ', 'Chrome/83.0 MQQBrowser/6.2 TBS/045713 Mobile Safari/537.36 V1_AND_SQ_8.9.0 QQ/8.9.0.8030', false],
  ['Weibo', 'AppleWebKit/605.1.15 (KHTML, like Gecko) Mobile/15E148 Weibo (iPhone13,2__weibo__11.9.0)', false],
  ['QQ Browser', 'Version/4.0 Chrome/89.0 MQQBrowser/12.1 Mobile Safari/537.36', true],
])('in the browser of %s, saving fails only if the browser drops downloads', async (_, userAgent, taken) => {
  vi.stubGlobal('fetch', answerPicture)
  vi.stubGlobal('navigator', { userAgent })
  expect(await savePicture('/code.png')).toBe(taken)
  expect(await addContact({ name: '云屿', phone: '1' })).toBe(taken)
  // One click is for the picture and one for the vCard. `saveFile` returns before the click when
  // downloads are dropped.
  expect(save).toHaveBeenCalledTimes(taken ? 2 : 0)
})

const never = (_: string, { signal }: RequestInit) =>
  new Promise((_, reject) => signal?.addEventListener('abort', () => reject(signal.reason)))
const broken = new ReadableStream({ start: body => body.error(new Error('The connection was lost')) })

test.each([
  ['a picture that never comes', savePicture, never],
  [
    'a picture that breaks off',
    savePicture,
    async () => new Response(broken, { headers: { 'Content-Type': 'image/png' } }),
  ],
  ['a document that never comes', (url: string) => openDocument(url, 'pdf'), never],
])('%s is reported as a failure', async (_, act, answer) => {
  // The abort waits for a timer, because `never` would miss an abort that came before it listens.
  vi.spyOn(AbortSignal, 'timeout').mockImplementation(() => {
    const limit = new AbortController()
    setTimeout(() => limit.abort())
    return limit.signal
  })
  vi.stubGlobal('fetch', answer)
  // Without a window, `openDocument` would give false before it fetches.
  vi.stubGlobal('open', () => ({ close: () => {} }))
  expect(await act('/file')).toBe(false)
})
