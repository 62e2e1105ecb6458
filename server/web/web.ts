import { Hono } from 'hono'
import { html, raw } from 'hono/html'
import { renderSVG } from 'uqr'
import { agreements } from '../data/account/agreements.ts'
import { banner, logo, neutral, pdf } from './drawings.ts'
import { drawnPicture } from './pictures.ts'

/** Static files of the web host. */
export const web = new Hono()

const svg = { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=3600' }

web.get('/web/missing/:name', c => c.notFound())
web.get('/web/files/:name', c => c.body(pdf('Veqora sample document'), 200, { 'Content-Type': 'application/pdf' }))
web.get('/web/logo/:name', c => c.body(logo(c.req.param('name')), 200, svg))
web.get('/web/banner/:name', c => c.body(banner(c.req.param('name').replace(/\.svg$/, '')), 200, svg))

web.get('/web/qr/:name', c =>
  c.body(renderSVG(`https://www.example.com/account/${c.req.param('name').replace(/\.svg$/, '')}`), 200, svg),
)

web.get('/web/*', c => {
  const drawn = drawnPicture(c.req.path.slice('/web/'.length))
  return drawn ? c.body(drawn, 200, { ...svg, 'Content-Type': 'image/png' }) : c.body(neutral, 200, svg)
})

/** The agreements for the carrier's sign-in sheet, which opens them in a browser. */
web.get('/version', c => {
  const agreement = agreements[c.req.query('id') ?? '']
  if (!agreement) return c.notFound()
  return c.html(
    html`<!doctype html>
      <html lang="zh-CN">
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width" />
        <title>${agreement.title}</title>
        <style>
          body {
            max-width: 40rem;
            margin: auto;
            padding: 1rem;
            font: 16px/1.7 sans-serif;
          }
          td,
          th {
            padding: 0.3rem 0.6rem;
            border: 1px solid #ddd;
          }
        </style>
        <h2>${agreement.title}</h2>
        <p>${agreement.updateAt}</p>
        ${raw(agreement.content)}
      </html>`,
    200,
    { 'Content-Security-Policy': "script-src 'none'" },
  )
})
