// The npm scripts: installs what is missing, then does the work.
import { execFileSync, spawnSync } from 'node:child_process'
import { existsSync, statSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { findChromium } from './chromium.mjs'

process.chdir(fileURLToPath(new URL('..', import.meta.url)))
const port = process.env.PORT || '3000'

function run(command, ...args) {
  const { status, error } = spawnSync(command, args, { stdio: 'inherit' })
  if (error) throw error
  if (status !== 0) process.exit(status ?? 1)
}

const bin = (tool, ...args) => run(process.execPath, `node_modules/${tool}`, ...args)
const vite = (...args) => bin('vite/bin/vite.js', ...args, '--logLevel', 'warn')
const prettier = mode => bin('prettier/bin/prettier.cjs', mode, '.', '--cache', '--log-level', 'warn')

function installPackages() {
  const installed = 'node_modules/.package-lock.json'
  if (existsSync(installed) && statSync(installed).mtimeMs >= statSync('package-lock.json').mtimeMs) return
  run('npm', 'ci', '--no-audit', '--no-fund')
}

/** Debian gets its browser and Chinese letters from its own packages; elsewhere an installed browser serves. */
function installBrowser() {
  const hasApt = existsSync('/usr/bin/apt-get') && process.getuid?.() === 0
  const missing = []
  if (!findChromium()) missing.push('chromium')
  if (hasApt && !existsSync('/usr/share/doc/fonts-noto-cjk')) missing.push('fonts-noto-cjk')
  if (!missing.length) return
  if (!hasApt) {
    console.error(
      'The browser tests need Chrome or Chromium: install one, or name it in the environment variable CHROME.',
    )
    process.exit(1)
  }
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' }
  execFileSync('apt-get', ['update', '-qq'], { stdio: 'inherit', env })
  execFileSync('apt-get', ['install', '-y', '-qq', '--no-install-recommends', ...missing], {
    stdio: ['ignore', 'ignore', 'inherit'],
    env,
  })
}

const tasks = {
  start() {
    vite('build', '--mode', 'debug')
    console.log(`Veqora: http://localhost:${port}/`)
    vite('preview', '--port', port, '--strictPort')
  },
  build: () => vite('build'),
  format: () => prettier('--write'),
  test() {
    installBrowser()
    prettier('--check')
    vite('build', '--mode', 'debug')
    bin('vue-tsc/bin/vue-tsc.js', '--noEmit')
    bin('oxlint/bin/oxlint', '--deny-warnings')
    bin('vitest/vitest.mjs', 'run')
  },
  bench() {
    installBrowser()
    vite('build')
    run(process.execPath, 'scripts/bench.mjs')
  },
}

installPackages()
tasks[process.argv[2]]()
