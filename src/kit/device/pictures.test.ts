import { expect, test, vi } from 'vitest'
import { openDocument } from './documents'
import { saveFile } from './files'
import { savePicture } from './pictures'
import { sharePicture } from './share'

vi.mock('./files', () => ({ saveFile: vi.fn() }))

test('a second tap saves or shares no second time, and neither is told of a failure', async () => {
  vi.stubGlobal('fetch', async () => new Response(new Blob(['picture'], { type: 'image/png' })))
  const share = vi.fn().mockResolvedValueOnce(undefined).mockRejectedValue(new Error('A share is open'))
  vi.stubGlobal('navigator', { canShare: () => true, share })
  for (const act of [savePicture, (url: string) => sharePicture(url, '长图')])
    expect(await Promise.all([act('/code.png'), act('/code.png')])).toEqual([true, true])
  expect([saveFile, share].map(done => vi.mocked(done).mock.calls.length)).toEqual([1, 1])
  await savePicture('/code.png')
  expect(saveFile).toHaveBeenCalledTimes(2)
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
])('%s is told as a failure', async (_, act, answer) => {
  vi.spyOn(AbortSignal, 'timeout').mockImplementation(() => {
    const limit = new AbortController()
    setTimeout(() => limit.abort())
    return limit.signal
  })
  vi.stubGlobal('fetch', answer)
  vi.stubGlobal('open', () => ({ close: () => {} }))
  expect(await act('/file')).toBe(false)
})
