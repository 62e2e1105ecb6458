import { expect, test, vi } from 'vitest'
import { installUpdate } from './app'
import { openBrowser } from './browser'

vi.mock('./browser')

test.each([
  ['https://example.com/app', true],
  [`${location.origin}/app.apk`, true],
  ['http://example.com/app.apk', false],
  [`${location.origin}@example.com/app.apk`, false],
  [`blob:${location.origin}/1`, false],
  ['javascript:alert(1)', false],
  ['', false],
])('an update from the address "%s" is accepted: %s', async (url, taken) => {
  vi.mocked(openBrowser).mockClear()
  expect(await installUpdate(url, () => {})).toBe(taken)
  expect(openBrowser).toHaveBeenCalledTimes(Number(taken))
})
