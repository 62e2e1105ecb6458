import { Hono } from 'hono'
import { html, raw } from 'hono/html'
import { agreements } from './data/agreements.ts'
import { drawnPicture } from './pictures.ts'

/** Static files of the web host. */
export const web = new Hono()

/** For every name without a picture of its own. */
const neutral = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 160 160">
<rect width="160" height="160" fill="#eef2f8"/>
<path d="M40 124V56l40-20 40 20v68M64 124V92h32v32M32 124h96M64 70h8m16 0h8" fill="none" stroke="#a9b8d0" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/>
</svg>`

web.get('/web/missing.pdf', c => c.notFound())

web.get('/web/*', c => {
  const drawn = drawnPicture(c.req.path.slice('/web/'.length))
  return c.body(drawn ?? neutral, 200, { 'Content-Type': drawn ? 'image/png' : 'image/svg+xml', 'Cache-Control': 'max-age=3600' })
})

/** The agreements for the carrier's sign-in sheet, which opens them in a browser. */
web.get('/version', c => {
  const agreement = agreements[c.req.query('id') ?? '']
  if (!agreement) return c.notFound()
  return c.html(html`<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${agreement.title}</title>
<style>body { max-width: 40rem; margin: auto; padding: 1rem; font: 16px/1.7 sans-serif } td, th { padding: .3rem .6rem; border: 1px solid #ddd }</style>
<h2>${agreement.title}</h2>
<p>${agreement.updateAt}</p>
${raw(agreement.content)}`, 200, { 'Content-Security-Policy': "script-src 'none'" })
})
