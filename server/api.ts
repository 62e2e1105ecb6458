/*
 * Builds the Hono app that serves the sample API and the files of `web`. A request under "/api/"
 * goes through `answer`, which checks the signature, then the token, then looks up the handler and
 * calls it with the request's fields. The route wraps the result in an `Envelope` and completes
 * the addresses in it. An error thrown on the way ends in `onError`.
 */
import { Hono, type Context } from 'hono'
import { whoIs } from './account/sessions.ts'
import { Envelope, joined, refused } from './answers.ts'
import { isSigned } from './signature.ts'
import * as subjects from './subjects.ts'
import { web } from './web/web.ts'

/**
 * Built when the module loads, so a path that two services answer stops the start and not a later
 * request.
 */
export const answers = joined(Object.values(subjects).flatMap(subject => Object.entries(subject)))

/** Beginnings of paths that need no token: sign-in, and what a signed-out user sees of the home page and the search. */
// prettier-ignore
const open = [
  '/sso/sso/', '/sso/captcha/', '/sso/tarvikLogin/', '/sso/api/v1/third/',
  '/operation/api/operaBanner/', '/operation/api/custExplain/',
  '/user/api/v1/user/hotSearchRankingsHour', '/user/condition/provinceRegionsTree', '/vqr/policy/selectLatestPolicyList',
  '/user/api/v1/user/placeholder', '/user/api/v1/user/personPlaceholder', '/user/api/v1/user/hotPersonRankingsHour',
]

/**
 * Joins the query and the body into one record; where both have a field, the body wins. An empty
 * body adds nothing.
 */
async function fieldsOf({ req }: Context) {
  if (req.header('Content-Type')?.startsWith('multipart/form-data'))
    return { ...req.query(), ...(await req.parseBody()) }
  const body = req.method === 'POST' ? await req.text() : ''
  try {
    return { ...req.query(), ...(body && JSON.parse(body)) }
  } catch {
    throw new Error('A body is no JSON') // the parser's own message would write a part of the body to the log
  }
}

async function answer(c: Context) {
  const path = c.req.path.slice('/api'.length)
  if (!isSigned(c.req.url, c.req.header('X-YD-Req-Token'))) return refused('签名无效', '9999')
  const token = c.req.header('token') ?? ''
  const { user, refusal } = whoIs(token)
  // On an open path the refusal is ignored and the handler runs with the `user` that `whoIs` gave.
  if (refusal && !open.some(start => path.startsWith(start))) return refused('登录失效，请重新登录', refusal)
  const question = `${c.req.method} ${path}`
  const find = answers.get(question)
  if (!find) return refused(`示例接口不回答：${question}`, '9998')
  return find(await fieldsOf(c), { user, token, cid: c.req.header('cid') ?? '' })
}

export const api = new Hono()

api.all('/api/*', async c => {
  const result = await answer(c)
  const { origin } = new URL(c.req.url)
  const whole = (_: string, value: unknown) =>
    typeof value === 'string' && value.includes('/web/')
      ? value.replace(/(?<=^|,|src=")\/web\//g, `${origin}/web/`)
      : value
  // A handler without a result gives undefined, which JSON would drop; null keeps the `data`
  // field. Refusals have status 200 too, so a client must read `code` or `success`.
  return c.body(JSON.stringify(result instanceof Envelope ? result : new Envelope(result ?? null), whole), 200, {
    'Content-Type': 'application/json',
  })
})

api.route('/', web)

api.onError((error, c) => {
  // The details go to the log only; the client gets a general message.
  console.error(error)
  return c.json(refused('示例接口出错', '9997'))
})
