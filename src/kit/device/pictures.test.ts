import { expect, test, vi } from 'vitest'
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
