/*
 * Copies the project into a temporary folder with a quote, Chinese characters, brackets and spaces
 * in its name, and checks that a Vite server there still turns the home page into code that names
 * PillButton.vue.
 */
import { cpSync, mkdtempSync, realpathSync, rmSync, symlinkSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { createServer } from 'vite'
import { expect, onTestFinished, test } from 'vitest'

test('the home page finds its components when the project folder has special characters in its name', async () => {
  // The files are copied: through a link, the build would see the name of the real folder.
  const root = mkdtempSync(join(realpathSync(tmpdir()), "Li's 项目 [1] (2) "))
  onTestFinished(() => rmSync(root, { recursive: true }))
  // The paths are relative, so the test has to run from the project's root.
  for (const part of ['package.json', 'vite.config.ts', 'public', 'scripts', 'server', 'src'])
    cpSync(part, join(root, part), { recursive: true })
  symlinkSync(resolve('node_modules'), join(root, 'node_modules'), 'junction')
  const server = await createServer({
    root,
    configFile: join(root, 'vite.config.ts'),
    logLevel: 'silent',
    server: { middlewareMode: true, ws: false, watch: null },
    optimizeDeps: { noDiscovery: true },
  })
  // Vitest runs these hooks in reverse order, so the server closes before its folder is deleted.
  onTestFinished(() => server.close())
  const page = await server.transformRequest('/src/routes/pages/index/index.vue')
  expect(page?.code).toContain('/PillButton.vue')
})
