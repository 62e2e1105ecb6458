import { expect } from 'vitest'
import { notable } from '../server/data/enterprises'

/** The functions that `walkMainRoad` needs to drive a browser. */
export interface Phone {
  tap(name: string): Promise<unknown>
  type(field: string, text: string): Promise<unknown>
  see(text: string, kinds?: string): Promise<unknown>
  back(): Promise<unknown>
  path(): Promise<string>
}

/**
 * Runs in the browser. Finds an element by its name or text, in an open dialog or on the topmost page of the app. Gives
 * null if there is no such element, or if another element covers it.
 */
function look(name: string, kinds: string) {
  const front = [...document.querySelectorAll('[role=alertdialog], .page:not([inert])')]
  const all = front
    .flatMap(place => [...place.querySelectorAll<HTMLInputElement>(kinds)])
    .filter(part => part.getClientRects().length)
  const names = (part: HTMLInputElement) => [part.getAttribute('aria-label'), part.placeholder, part.innerText?.trim()]
  const found = all.find(part => names(part).includes(name)) ?? all.find(part => part.innerText?.includes(name))
  if (!found) return null
  found.scrollIntoView({ block: 'center' })
  const { x, y, width, height } = found.getBoundingClientRect()
  return found.contains(document.elementFromPoint(x + width / 2, y + height / 2)) ? found : null
}

/** Waits for an element on the page in front. `run` executes a script in the page and returns the found element. */
export async function find<Part>(run: (script: string) => Promise<Part | null>, name: string, kinds: string) {
  const script = `(${look})(${JSON.stringify(name)}, ${JSON.stringify(kinds)})`
  let found: Part | null = null
  await expect.poll(async () => (found = await run(script)), { message: name || kinds }).toBeTruthy()
  return found!
}

export const controls = 'button, a, [role=checkbox]'

const { full } = notable()
export const home = '/pages/index/index'
export const search = '/pagesQuery/queryList/queryList'
export const profile = '/pagesFilter/detail/detail'
export const judgments = '/pagesLaw/lawIndex/lawIndex'
const judgment = '/pagesLaw/judgmentDocuments/judgmentDocuments'
const trademarks = '/pagesIntelle/eltappsd/eltappsd'
const trademark = '/pagesIntelle/appbrand/detail'

export const arrives = ({ path }: Phone, page: string) => expect.poll(path).toBe(page)

async function goBack(phone: Phone, ...pages: string[]) {
  for (const page of pages) {
    await phone.back()
    await arrives(phone, page)
  }
}

export async function openProfile(phone: Phone) {
  await arrives(phone, home)
  await phone.tap('请输入企业名称、人名、产品名或地址电话')
  await phone.type('关键字', '云屿')
  await phone.tap(full.name)
  await arrives(phone, profile)
}

/**
 * Signs in, searches an enterprise, opens records and goes back to the home page. Each browser needs its own phone
 * number.
 */
export async function walkMainRoad(phone: Phone, number: string) {
  const { tap, type, see } = phone
  await tap('登录/注册')
  await type('请输入手机号', number)
  await tap('获取验证码')
  await tap('同意')
  await tap('获取验证码')
  await see(`验证码已发送至${number}`)
  await type('验证码', '1234')
  await tap('跳过')
  await openProfile(phone)

  await tap('裁判文书')
  await arrives(phone, judgments)
  await tap('查看详情')
  await arrives(phone, judgment)
  await goBack(phone, judgments, profile)

  await tap('股权穿透图')
  await see(full.name, '[role=button]')
  await goBack(phone, profile)

  await tap('商标信息')
  await arrives(phone, trademarks)
  await tap('查看详情')
  await arrives(phone, trademark)
  await tap('商标注册公告')
  // A page of the PDF document has a canvas once it is drawn.
  await see('', 'canvas')
  await goBack(phone, trademark, trademarks, profile, search, home)
}
