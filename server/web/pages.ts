import { Hono, type Context } from 'hono'
import { html, raw } from 'hono/html'
import { agreements, collectionList } from '../data/account/agreements.ts'

/** Simple versions of web pages that the app opens, such as the download page. */
export const pages = new Hono()

export const page = (c: Context, title: string, content: string) =>
  c.html(
    html`<!doctype html>
      <html lang="zh-CN">
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width" />
        <title>${title}</title>
        <style>
          body {
            max-width: 40rem;
            margin: auto;
            padding: 1rem;
            font: 16px/1.7 sans-serif;
          }
          table {
            border-collapse: collapse;
          }
          td,
          th {
            padding: 0.3rem 0.6rem;
            border: 1px solid #ddd;
          }
        </style>
        <h2>${title}</h2>
        ${raw(content)}
      </html>`,
    200,
    { 'Content-Security-Policy': "script-src 'none'" },
  )

/**
 * The web page with the user agreement or the privacy policy. The app links to it when the user signs in with the
 * phone's own number.
 */
pages.get('/version', c => {
  const agreement = agreements[c.req.query('id') ?? '']
  return agreement ? page(c, agreement.title, `<p>${agreement.updateAt}</p>${agreement.content}`) : c.notFound()
})

pages.get('/protocol/personal.html', c => page(c, '个人信息收集清单', collectionList))
pages.get('/web/site', c => page(c, '示例网站', '<p>这是示例接口提供的网页，用来代替互联网上的网站。</p>'))
pages.get('/web/download', c => page(c, '下载Veqora', '<p>查企业、查老板、查风险。这是示例的下载页。</p>'))
