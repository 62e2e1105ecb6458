import { setTimeout as wait } from 'node:timers/promises'
import { Hono } from 'hono'
import { stream } from 'hono/streaming'

/** The upgrade service. It has a newer version only if the environment variable SAMPLE_NEW_VERSION names one. */
export const upgrade = new Hono()

upgrade.get('/', c => {
  const version = process.env.SAMPLE_NEW_VERSION
  if (!version || version === c.req.query('appVersion')) return c.json({ code: 0 })
  const notes = '1. 企业主页打开更快\n2. 监控动态支持按分组查看\n3. 修复了一些已知问题'
  return c.json({ code: 102, version, notes, url: new URL('/web/upgrade/Veqora.apk', c.req.url).href })
})

const piece = new Uint8Array(4096)
const pieces = 10

/** The download takes a second, so that its progress can be seen. */
upgrade.get('/Veqora.apk', c => {
  c.header('Content-Type', 'application/vnd.android.package-archive')
  c.header('Content-Length', String(pieces * piece.length))
  return stream(c, async body => {
    for (let sent = 0; sent < pieces; sent++) await Promise.all([body.write(piece), wait(100)])
  })
})
