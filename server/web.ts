import { Hono } from 'hono'

/** Static files of the web host. */
export const web = new Hono()

const picture = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 160 160">
<rect width="160" height="160" fill="#eef2f8"/>
<path d="M40 124V56l40-20 40 20v68M64 124V92h32v32M32 124h96M64 70h8m16 0h8" fill="none" stroke="#a9b8d0" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/>
</svg>`

web.get('/web/*', c => c.body(picture, 200, { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=3600' }))
