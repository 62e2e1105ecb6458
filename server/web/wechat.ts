import { Hono } from 'hono'
import { page } from './pages.ts'

/** Simulates the proxy between the app and WeChat. The real proxy adds the app's secret to the requests. */
export const wechat = new Hono()

const accessToken = crypto.randomUUID()

wechat.get('/cgi-bin/token', c =>
  c.json(c.req.query('appid') ? { access_token: accessToken } : { errcode: 41002, errmsg: 'appid missing' }),
)

wechat.post('/wxa/generate_urllink', c =>
  c.json(
    c.req.query('access_token') === accessToken
      ? { errcode: 0, url_link: new URL('/web/wechat/link', c.req.url).href }
      : { errcode: 40001, errmsg: 'invalid credential' },
  ),
)

wechat.get('/link', c => page(c, 'Veqora小程序', '<p>这是示例页面。正式的链接会打开微信小程序，在那里绑定微信号。</p>'))
