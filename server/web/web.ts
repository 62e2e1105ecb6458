/*
 * Connects paths to the modules that produce the answers: smaller Hono apps for pages and
 * simulated services, and functions that return a picture or PDF for the name in the path. Hono
 * tries handlers in the order of registration, so the wildcard for `/web/` has to stay last;
 * further up, it would answer in place of the routes after it.
 */
import { barcode } from './barcode.ts'
import { readFileSync } from 'node:fs'
import { Hono } from 'hono'
import { renderSVG } from 'uqr'
import { documentOf } from './documents.ts'
import { banner, caption, figure, hall, logo, mark, neutral, portrait, slide } from './drawings.ts'
import { pages } from './pages.ts'
import { drawnPicture } from './pictures.ts'
import { placeSearch } from './placeSearch.ts'
import { upgrade } from './upgrade.ts'
import { wechat } from './wechat.ts'

/** Everything that isn't part of the API: web pages, files, pictures, and simulations of other services. */
export const web = new Hono()

/**
 * Shared by the picture routes; browsers may keep a picture for an hour. The PNG answer below
 * replaces only the content type.
 */
const svg = { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=3600' }
const video = new Uint8Array(readFileSync(new URL('./video.webm', import.meta.url)))

web.route('/', pages)
web.route('/maps', placeSearch)
web.route('/web/upgrade', upgrade)
web.route('/web/wechat', wechat)

// Gives a reliable 404, where the wildcard route would send the neutral picture with status 200.
web.get('/web/missing/:name', c => c.notFound())
web.get('/web/files/:name', c =>
  c.body(documentOf(c.req.param('name'), c.req.query('mark')), 200, { 'Content-Type': 'application/pdf' }),
)
web.get('/web/video.webm', c => c.body(video, 200, { 'Content-Type': 'video/webm' }))
web.get('/web/logo/:name', c => c.body(logo(c.req.param('name')), 200, svg))
web.get('/web/portrait.svg', c => c.body(portrait, 200, svg))
// The ending is removed because the name is also drawn as text in the picture.
web.get('/web/mark/:name', c => c.body(mark(c.req.param('name').replace(/\.svg$/, '')), 200, svg))
web.get('/web/figure/:name', c => c.body(figure(c.req.param('name')), 200, svg))
web.get('/web/hall/:name', c => c.body(hall(c.req.param('name').replace(/\.svg$/, '')), 200, svg))
web.get('/web/banner/:name', c => c.body(banner(c.req.param('name').replace(/\.svg$/, '')), 200, svg))
// The path ends in `.png`, but the content type tells the browser that it gets SVG.
web.get('/web/imgs/allserve/billboard.png', c => c.body(banner(''), 200, svg))
web.get('/web/imgs/operate/wygs.png', c => c.body(caption('违约概述'), 200, svg))
web.get('/web/release/:number/:title', c => c.body(slide(c.req.param('title'), c.req.param('number')), 200, svg))

web.get('/web/qr/:name', c =>
  c.body(renderSVG(`https://www.example.com/account/${c.req.param('name').replace(/\.svg$/, '')}`), 200, svg),
)

web.get('/web/imgs/dt/qrcode.png', c => c.body(renderSVG(new URL('/web/download', c.req.url).href), 200, svg))

web.get('/web/barcode/:digits', c => {
  const drawn = barcode(c.req.param('digits'))
  return drawn ? c.body(drawn, 200, svg) : c.notFound()
})

// The rest of the path is the key in the map of PNG files: `/web/a/b.png` looks up `a/b.png`.
web.get('/web/*', c => {
  const drawn = drawnPicture(c.req.path.slice('/web/'.length))
  return drawn ? c.body(drawn, 200, { ...svg, 'Content-Type': 'image/png' }) : c.body(neutral, 200, svg)
})
