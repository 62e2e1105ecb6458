import { Hono } from 'hono'
import { renderSVG } from 'uqr'
import { banner, logo, neutral, pdf, slide } from './drawings.ts'
import { pages } from './pages.ts'
import { drawnPicture } from './pictures.ts'
import { upgrade } from './upgrade.ts'
import { wechat } from './wechat.ts'

/** Static files of the web host. */
export const web = new Hono()

const svg = { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=3600' }

web.route('/', pages)
web.route('/web/upgrade', upgrade)
web.route('/web/wechat', wechat)

web.get('/web/missing/:name', c => c.notFound())
web.get('/web/files/:name', c => c.body(pdf('Veqora sample document'), 200, { 'Content-Type': 'application/pdf' }))
web.get('/web/logo/:name', c => c.body(logo(c.req.param('name')), 200, svg))
web.get('/web/banner/:name', c => c.body(banner(c.req.param('name').replace(/\.svg$/, '')), 200, svg))
web.get('/web/release/:number/:title', c => c.body(slide(c.req.param('title'), c.req.param('number')), 200, svg))

web.get('/web/qr/:name', c =>
  c.body(renderSVG(`https://www.example.com/account/${c.req.param('name').replace(/\.svg$/, '')}`), 200, svg),
)

web.get('/web/*', c => {
  const drawn = drawnPicture(c.req.path.slice('/web/'.length))
  return drawn ? c.body(drawn, 200, { ...svg, 'Content-Type': 'image/png' }) : c.body(neutral, 200, svg)
})
