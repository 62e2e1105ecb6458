// Capacitor generates the Android and iOS projects with its own icons and splash screens. This script replaces these
// pictures by the app's logo, in the same sizes.
import { readdirSync, readFileSync } from 'node:fs'
import { basename, join } from 'node:path'
import { chromium } from 'playwright-core'
import { findChromium } from '../chromium.mjs'

const logo = readFileSync('public/static/icon.svg', 'utf8')
const blue = /fill="(#\w+)"/.exec(logo)[1]

/**
 * Each row: the beginning of a picture's file name, the colour behind the logo, and the size of the logo as a share of
 * the picture's shorter side.
 */
const looks = [
  ['splash-', { ground: '#fff', share: 0.12 }], // An iPhone shows only the middle of the square.
  ['splash', { ground: '#fff', share: 0.25 }],
  ['AppIcon', { ground: blue, share: 1 }],
  ['ic_launcher_foreground', { share: 2 / 3 }], // The rest is the margin of an adaptive icon.
  ['ic_launcher_round', { share: 1, round: true }],
  ['ic_launcher', { share: 1 }],
]

/** In ms. While many tests start, Playwright's own limit of 30 seconds can be too short. */
const timeout = 120_000

const picturesIn = folder =>
  readdirSync(folder, { recursive: true })
    .filter(name => name.endsWith('.png'))
    .map(name => join(folder, name))

export async function drawPictures(folder) {
  const browser = await chromium.launch({ executablePath: findChromium(), timeout })
  const page = await browser.newPage()
  page.setDefaultTimeout(timeout)
  for (const path of ['android/app/src/main/res', 'ios/App/App/Assets.xcassets'].flatMap(part =>
    picturesIn(join(folder, part)),
  )) {
    const [, { ground, share, round }] = looks.find(([start]) => basename(path).startsWith(start))
    const header = readFileSync(path)
    await page.setViewportSize({ width: header.readUInt32BE(16), height: header.readUInt32BE(20) })
    await page.setContent(`<style>
      body { margin: 0; height: 100vh; display: grid; place-items: center; background: ${ground ?? 'none'} }
      svg { width: ${share * 100}vmin; border-radius: ${round ? '50%' : 0} }
    </style>${logo}`)
    await page.screenshot({ path, omitBackground: !ground })
  }
  await browser.close()
}
