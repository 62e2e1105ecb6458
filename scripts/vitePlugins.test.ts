/*
 * Calls the preview hook of `compressedFiles` with a fake server and checks that an address with
 * ".." is passed on to the next handler.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { PassThrough } from 'node:stream'
import { expect, test, vi } from 'vitest'
import { compressedFiles } from './vitePlugins.ts'

test("the preview server doesn't serve compressed files outside of the build folder", () => {
  const folder = mkdtempSync(join(tmpdir(), 'veqora-'))
  const use = vi.fn()
  const config = { build: { outDir: join(folder, 'dist') } }
  ;(compressedFiles() as any).configurePreviewServer({ middlewares: { use }, config })
  // This is where `dist/../secret.json.br` would lead. The plugin looks for `dist/secret.json.br`
  // instead, which doesn't exist.
  writeFileSync(join(folder, 'secret.json.br'), '')
  const next = vi.fn()
  const response = Object.assign(new PassThrough(), { setHeader() {} })
  use.mock.lastCall![0]({ url: '/../secret.json', headers: { 'accept-encoding': 'br' } }, response, next)
  expect(next).toHaveBeenCalledOnce()
  rmSync(folder, { recursive: true })
})
