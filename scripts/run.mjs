// Runs the npm scripts of "package.json", such as `npm test`. Missing packages are installed first.
import { execFileSync, spawn, spawnSync } from 'node:child_process'
import { once } from 'node:events'
import { existsSync, mkdtempSync, readdirSync, rmSync, statSync } from 'node:fs'
import { createServer } from 'node:net'
import { tmpdir } from 'node:os'
import { join, relative } from 'node:path'
import { fileURLToPath } from 'node:url'
import { findChromium } from './chromium.mjs'

process.chdir(fileURLToPath(new URL('..', import.meta.url)))
const port = Number(process.env.PORT) || 3000
const [task, ...filters] = process.argv.slice(2)

/** Runs a program. A command without `args` runs in the shell, because on Windows only the shell finds npm. */
function run(command, ...args) {
  const { status, error } = spawnSync(command, args, { stdio: 'inherit', shell: !args.length })
  if (error) throw error
  if (status !== 0) process.exit(status ?? 1)
}

const bin = (tool, ...args) => run(process.execPath, `node_modules/${tool}`, ...args)
const vite = (...args) => bin('vite/bin/vite.js', ...args, '--logLevel', 'warn')
const prettier = mode => ['prettier/bin/prettier.cjs', mode, '.', '--cache', '--log-level', 'warn']

/**
 * Runs tools at the same time, and waits until all have finished. If a tool has failed, this script ends with an error.
 */
async function together(...tools) {
  const start = ([tool, ...args]) => spawn(process.execPath, [`node_modules/${tool}`, ...args], { stdio: 'inherit' })
  const ends = await Promise.all(tools.map(tool => once(start(tool), 'exit')))
  if (ends.some(([status]) => status !== 0)) process.exit(1)
}

function installPackages() {
  const installed = 'node_modules/.package-lock.json'
  if (existsSync(installed) && statSync(installed).mtimeMs >= statSync('package-lock.json').mtimeMs) return
  // Hides the warning that `@capacitor/cli` needs a newer Node. `npm run phones` downloads a newer Node if necessary.
  run('npm ci --no-audit --no-fund --loglevel=error')
}

/**
 * If a browser or a Chinese font is missing, root on Debian gets it installed. Anybody else is told what to install, and
 * the run ends.
 */
function installBrowser() {
  const hasApt = existsSync('/usr/bin/apt-get') && process.getuid?.() === 0
  // macOS and Windows always have a Chinese font. Without `fc-list`, `fonts` is undefined.
  const fonts = process.platform === 'linux' ? spawnSync('fc-list', [':lang=zh']).stdout?.length : undefined
  const missing = []
  if (!findChromium()) missing.push('chromium')
  if (task !== 'phones' && (hasApt ? !fonts : fonts === 0)) missing.push('fonts-noto-cjk')
  if (hasApt && task === 'test' && !existsSync('/usr/bin/WebKitWebDriver')) missing.push('webkit2gtk-driver', 'xvfb')
  if (!missing.length) return
  if (!hasApt) {
    const needs = {
      chromium: 'Chrome or Chromium: install one, or name it in the environment variable CHROME',
      'fonts-noto-cjk': 'a Chinese font: install one, such as Noto Sans CJK (Debian: fonts-noto-cjk)',
    }
    for (const name of missing) console.error(`npm run ${task} needs ${needs[name]}.`)
    process.exit(1)
  }
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' }
  execFileSync('apt-get', ['update', '-qq'], { stdio: 'inherit', env })
  execFileSync('apt-get', ['install', '-y', '-qq', '--no-install-recommends', ...missing], {
    stdio: ['ignore', 'ignore', 'inherit'],
    env,
  })
}

/** Whether the filters of a test run leave any test that needs a browser. */
function needsBrowser() {
  const paths = filters
    .filter((word, index) => !word.startsWith('-') && !filters[index - 1]?.startsWith('-'))
    .map(path => relative('', path))
  const files = readdirSync('tests', { recursive: true }).map(file => join('tests', file))
  return !paths.length || files.some(file => file.endsWith('.test.ts') && paths.some(path => file.includes(path)))
}

/**
 * Builds the app into a new folder, which is deleted at the end of this run. So several servers and tests can run at
 * the same time, each with its own build.
 */
function buildForThisRun(mode) {
  const folder = (process.env.BUILD_FOLDER = mkdtempSync(join(tmpdir(), 'veqora-')))
  process.on('exit', () => rmSync(folder, { recursive: true, force: true }))
  process.on('SIGINT', () => process.exit(130))
  vite('build', '--mode', mode, '--emptyOutDir')
}

/** Ends the run if the port is in use. Called before the build, so that nobody waits for a server that can't start. */
async function needPort() {
  const probe = createServer()
  const error = await new Promise(resolve =>
    probe.on('error', resolve).listen(port, 'localhost', () => probe.close(resolve)),
  )
  if (!error) return
  console.error(error.code === 'EADDRINUSE' ? `Port ${port} is in use; name another one in PORT.` : error.message)
  process.exit(1)
}

const tasks = {
  async start() {
    await needPort()
    buildForThisRun('debug')
    const { preview } = await import('vite')
    await preview({ preview: { port, strictPort: true }, logLevel: 'warn' })
    console.log(`Veqora: http://localhost:${port}/`)
  },
  dev: () => bin('vite/bin/vite.js', '--port', String(port)),
  build: () => vite('build'),
  format: () => bin(...prettier('--write')),
  async test() {
    // Between 23:00 and midnight the tests use another time zone, so that the date doesn't change during the run.
    if (new Date().getHours() === 23) process.env.TZ = new Date().getUTCHours() === 23 ? 'Asia/Shanghai' : 'UTC'
    if (needsBrowser()) {
      installBrowser()
      buildForThisRun('debug')
    }
    if (!filters.length) {
      await together(
        prettier('--check'),
        ['vue-tsc/bin/vue-tsc.js', '--noEmit'],
        ['oxlint/bin/oxlint', '--deny-warnings'],
      )
      process.env.SECOND_TRY = 'yes'
    }
    bin('vitest/vitest.mjs', 'run', ...filters)
  },
  tour() {
    installBrowser()
    buildForThisRun('debug')
    rmSync('.tour', { recursive: true, force: true })
    const prefixes = filters.filter(word => word !== '-u')
    const update = filters.length > prefixes.length ? ['--update'] : []
    Object.assign(process.env, { TOUR_PREFIXES: prefixes.join(' '), TOUR_PICTURES: '.tour' })
    console.log('The pictures go to .tour/')
    bin('vitest/vitest.mjs', 'run', '--project', 'browser', 'tests/tour/', '--hideSkippedTests', ...update)
  },
  phones() {
    installBrowser()
    run(process.execPath, 'scripts/phones.mjs', ...filters)
  },
  bench() {
    installBrowser()
    buildForThisRun('production')
    run(process.execPath, 'scripts/bench.mjs', ...filters)
  },
}

installPackages()
await tasks[task]()
