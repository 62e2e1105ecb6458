// Draws all pictures of the app: node scripts/pictures.mjs
import { mkdirSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import { fileURLToPath } from 'node:url'
import gifenc from 'gifenc'
import { chromium } from 'playwright-core'
import UPNG from 'upng-js'
import { findChromium } from './chromium.mjs'
import { packaged, served } from './pictures/list.mjs'
import { drawing, style } from './pictures/markup.mjs'

// The paths for saving below are relative to the project's root.
process.chdir(fileURLToPath(new URL('..', import.meta.url)))
const browser = await chromium.launch({ executablePath: findChromium() })
const page = await browser.newPage({ viewport: { width: 800, height: 600 } })

async function draw(svg) {
  await page.setContent(`<style>${style}</style>${svg}`)
  // `body > svg` matches just the outer element, since a tile nests a second `<svg>`. Without
  // `omitBackground` the page's white would fill the transparent parts.
  const png = UPNG.decode(await page.locator('body > svg').screenshot({ omitBackground: true }))
  return { width: png.width, height: png.height, pixels: new Uint8Array(UPNG.toRGBA8(png)[0]) }
}

function save(path, bytes) {
  mkdirSync(dirname(path), { recursive: true })
  // UPNG gives an `ArrayBuffer`, which `writeFileSync` doesn't accept, so the bytes are wrapped.
  writeFileSync(path, new Uint8Array(bytes))
}

async function savePngs(folder, pictures) {
  for (const [name, svg] of Object.entries(pictures)) {
    const { width, height, pixels } = await draw(svg)
    // The last argument limits the PNG to 48 colours, which makes it lossy but small.
    save(`${folder}/${name}.png`, UPNG.encode([pixels.buffer], width, height, 48))
  }
}

/** Adds a frame to a GIF, which can't have half-transparent pixels: those are blended with white. */
function addFrame(gif, { width, height, pixels }) {
  // `i | 3` is the index of the pixel's alpha. For example, a channel of 0 with alpha 128 becomes
  // 127.
  const opaque = pixels.map((value, i) => Math.round(255 + ((value - 255) * pixels[i | 3]) / 255))
  // At most 15 colours, so that the transparent one makes 16 at most.
  const palette = gifenc.quantize(opaque, 15)
  const transparentIndex = palette.length
  const indexes = gifenc
    .applyPalette(opaque, palette)
    .map((colour, i) => (pixels[i * 4 + 3] ? colour : transparentIndex))
  // `dispose: 2` clears each frame before the next, or old frames would show through the
  // transparent pixels.
  gif.writeFrame(indexes, width, height, {
    palette: [...palette, [255, 255, 255]],
    delay: 40,
    transparent: true,
    transparentIndex,
    dispose: 2,
  })
}

async function saveGif(path, svg, frames) {
  const gif = gifenc.GIFEncoder()
  // With 25 frames, each turns 14.4° further. The last is at 345.6°, because 360° would repeat the
  // first.
  for (let frame = 0; frame < frames; frame++) addFrame(gif, await draw(svg.replaceAll('TURN', (360 * frame) / frames)))
  gif.finish()
  save(path, gif.bytes())
}

await savePngs('public/static/imgs', packaged)
await savePngs('server/web/pictures/imgs', served)
await saveGif('public/static/imgs/loading.gif', drawing('loading'), 25)
await browser.close()
