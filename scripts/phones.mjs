// npm run phones [-- debug]: generates the projects for Android and iOS in phones/.
import { execFileSync, execSync } from 'node:child_process'
import { readFileSync, rmSync, writeFileSync } from 'node:fs'
import { build, loadEnv, runnerImport } from 'vite'
import { applyEdits, editsFor, entitlements } from './phones/edits.mjs'
import { drawPictures } from './phones/pictures.mjs'

const { env } = process
const isDebug = process.argv[2] === 'debug'
const mode = isDebug ? 'debug' : 'production'
const folder = (env.PHONES_FOLDER ??= 'phones')

if (isDebug) {
  const sample = 'http://localhost:3000'
  Object.assign(env, {
    APP_ID: 'com.example.veqora',
    VITE_API_BASE: `${sample}/api`,
    VITE_WEB_HOST: sample,
    VITE_PLACE_SERVICE: `${sample}/maps`,
  })
  env.PHONES_DEBUG = 'yes'
} else {
  delete env.PHONES_DEBUG
  // On a phone the page's origin is the app itself, which serves no API. So the addresses of the real one are needed.
  const settings = loadEnv(mode, '.')
  const missing = ['VITE_API_BASE', 'VITE_WEB_HOST']
    .filter(name => !settings[name]?.startsWith('https://'))
    .map(name => `${name} (an https address)`)
  if (!env.APP_ID) missing.push('APP_ID')
  const { lackingKeys } = (await runnerImport('./scripts/ownKeys.ts')).module
  missing.push(...lackingKeys(settings).map(name => `${name} (not the sample's)`))
  if (missing.length) {
    console.error(`The phones' release needs ${missing.join(', ')}: see docs/phones.md`)
    process.exit(1)
  }
}

/**
 * The path of Node.js 22 or newer, which Capacitor's generator needs. If this script runs on an older version, `npx`
 * downloads version 24.
 */
const node =
  parseInt(process.versions.node) >= 22
    ? process.execPath
    : execSync('npx --yes --package=node@24 node --print process.execPath', { encoding: 'utf8' }).trim()

/** Runs Capacitor's generator. Its output is long, and shown only when it fails. */
function capacitor(...args) {
  try {
    execFileSync(node, ['node_modules/@capacitor/cli/bin/capacitor', ...args], {
      encoding: 'utf8',
      stdio: 'pipe',
    })
  } catch ({ stdout, stderr }) {
    console.error(stdout, stderr)
    process.exit(1)
  }
}

for (const part of ['web', 'android', 'ios']) rmSync(`${folder}/${part}`, { recursive: true, force: true })
env.VITE_FOR_PHONES = 'yes'
await build({ mode, logLevel: 'warn', build: { outDir: `${folder}/web`, emptyOutDir: true } })
capacitor('add', 'android')
capacitor('add', 'ios')

const { version } = JSON.parse(readFileSync('package.json', 'utf8'))
const { explanations } = (await runnerImport('./src/config/permissionTexts.ts')).module
applyEdits(folder, editsFor(version, env.APP_ID, explanations))
writeFileSync(`${folder}/ios/App/App/App.entitlements`, entitlements)
await drawPictures(folder)
capacitor('sync')
console.log(`The projects are in ${folder}/android and ${folder}/ios.`)
