/*
 * Runs the sign-in functions against a faked `http` and checks what the user would notice: the
 * toast, the open dialogs, the stored values and the pages opened. Navigation is faked too, so the
 * tests only see which addresses were asked for. Storage, the toast and the recorded calls are
 * reset before each test. The page stack isn't, so a test that fills it has to empty it again.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { checkNumber, completeSignIn, sendCode, signIn, signOut } from './signIn'
import { cancelModal, modals, toast } from '@/kit/dialogs'
import { http } from '@/kit/http'
import { navigateTo, reLaunch, type Page } from '@/kit/pages'
import { stack } from '@/kit/stack'
import { clearStorage, readStorage, writeStorage } from '@/kit/storage'
import { store } from '@/store'

vi.mock('@/kit/http', () => ({ http: vi.fn() }))
// `thisPage` returns the same two mocks that replace the module's own functions. Moves made
// through a page object and direct moves are therefore recorded in one place; everything else in
// the module stays real.
vi.mock('@/kit/pages', async original => {
  const moves = { navigateTo: vi.fn(), reLaunch: vi.fn() }
  return { ...(await original<object>()), ...moves, thisPage: () => moves }
})

const home = '/pages/index/index'
const invitation = (source: string) =>
  `/pagesUser/publicize/invitationCode?promotionSource=${source}&dateLimitStatus=0&type=1`
/**
 * Lists the addresses from `navigateTo` before those from `reLaunch`, whatever the order of the
 * calls.
 */
const opened = () => [vi.mocked(navigateTo), vi.mocked(reLaunch)].flatMap(({ mock }) => mock.calls.flat())

beforeEach(() => {
  clearStorage()
  vi.clearAllMocks()
  toast.value = null
})

// An empty `promotionSource` counts as zero, because `Number('')` is 0. Null and missing values
// don't count, so these users go to the home page.
test.each([
  [{ promotionSource: 0, dateLimitStatus: 0 }, invitation('0')],
  [{ promotionSource: '', dateLimitStatus: 0 }, invitation('')],
  [{ promotionSource: 0, dateLimitStatus: 1 }, home],
  [{ promotionSource: null, dateLimitStatus: 0 }, home],
  [{}, home],
])('after signing in, a user with the record %o is sent to %s', async (data, address) => {
  vi.mocked(http).mockResolvedValue({ code: '0000', data: { ...data, email: 'a@b.c' } })
  await completeSignIn('new')
  expect(opened()).toEqual([address])
  expect(readStorage('email')).toBe('a@b.c')
})

// After 4035 the session is over, so `completeSignIn` stops before its toast and its navigation.
// After 1001 the session stays and the record is taken as empty, which leads to the home page.
test.each([
  ['4035', [], '', false],
  ['1001', [home], '登录成功~', true],
])(
  "after signing in, the error code %s instead of the user's record opens %o",
  async (code, addresses, text, signedIn) => {
    vi.mocked(http).mockResolvedValue({ code, msg: '' })
    await completeSignIn('new')
    expect(opened()).toEqual(addresses)
    expect(toast.value?.text ?? '').toBe(text)
    expect([store.vuex_isLogin, Boolean(readStorage('token'))]).toEqual([signedIn, signedIn])
  },
)

test("if the record of a new user can't be loaded, the phone number of the last user is removed", async () => {
  // `completeSignIn` writes a number only if the record has one. Here the record is empty, so
  // nothing would overwrite the old number if it weren't removed.
  writeStorage('phoneNumber', '13800000001')
  vi.mocked(http).mockResolvedValue({ code: '1001', msg: '' })
  await completeSignIn('new')
  expect(readStorage('phoneNumber')).toBeUndefined()
})

// The first response counts as a success but holds no token. It has no `msg` either, so the toast
// falls back to the network text.
test.each([
  [{ code: '0000', data: null }, '请检查网络连接后重试'],
  [{ code: '1001', msg: '验证码错误' }, '验证码错误'],
  ['<html>', '请检查网络连接后重试'],
])('the response %o to a sign-in request shows "%s" and signs nobody in', async (answer, text) => {
  vi.mocked(http).mockResolvedValue(answer)
  expect(await signIn('/sso/sso/vqrLogin', {})).toBe(false)
  expect([toast.value?.text, readStorage('token'), opened()]).toEqual([text, undefined, []])
})

test.each([
  ['a dialog on the sign-in pages', '/pagesLogin/code/code', ['提示'], undefined],
  ['only a toast on any other page', '/pages/index/index', [], '登录失效'],
])('the code 4030 in response to a sign-in request shows %s', async (_, path, questions, text) => {
  stack.value = [{ path } as Page]
  vi.mocked(http).mockResolvedValue({ code: '4030', msg: '登录失效' })
  const signedIn = signIn('/sso/sso/vqrLogin', {}, { asksAgain: true })
  // `signIn` waits until the dialog is answered, so awaiting it before `cancelModal` would block
  // the test.
  await vi.waitFor(() => expect([modals.value.map(({ title }) => title), toast.value?.text]).toEqual([questions, text]))
  cancelModal()
  expect(await signedIn).toBe(false)
  stack.value = []
})

test('requesting an SMS code with an expired session shows a dialog that opens the sign-in page', async () => {
  writeStorage('token', 'old')
  vi.mocked(http).mockResolvedValue({ code: '4030', msg: '登录失效' })
  expect(await sendCode('13800000001', { asksAgain: true, withToken: true })).toBe(false)
  // Unlike `signIn` above, `sendCode` has already returned while its dialog is still open.
  expect([modals.value.map(({ content }) => content), toast.value]).toEqual([['登录失效，请重新登录！！'], null])
  cancelModal()
  await vi.waitFor(() => expect(opened()).toEqual(['/pagesLogin/phoneLogin/phoneLogin']))
})

test.each([
  ['0000', undefined],
  ['1001', 'old'],
])('after the response code %s to a sign-out, the stored token is %s', async (code, token) => {
  writeStorage('token', 'old')
  writeStorage('Cid', 'phone')
  vi.mocked(http).mockResolvedValue({ code, msg: '' })
  await signOut()
  expect(readStorage('token')).toBe(token)
  // `token && 'phone'` expects `Cid` to share the fate of the token: both are removed, or after a
  // refusal both stay.
  expect(readStorage('Cid')).toBe(token && 'phone')
  expect(opened()).toEqual(token ? [] : ['/pagesLogin/phoneLogin/phoneLogin'])
})

test('only mainland mobile numbers pass without a warning', () => {
  const warned = (number: string) => {
    // `checkNumber` returns nothing, so the toast is the only sign. One left from the previous
    // number would count as a warning for this one.
    toast.value = null
    checkNumber(number)
    return Boolean(toast.value)
  }
  const prefixes = Array.from({ length: 100 }, (_, index) => String(100 + index))
  expect(prefixes.filter(prefix => !warned(`${prefix}00000000`)).join(' ')).toBe(
    '130 131 132 133 134 135 136 137 138 139 145 147 149 150 151 152 153 155 156 157 158 159 166 172 173 175 176 177 178 ' +
      '180 181 182 183 184 185 186 187 188 189 190 191 193 195 198 199',
  )
  // In turn: 10 digits, 12 digits, a country code, and a space within the number.
  expect(['1380000000', '138000000000', '+8613800000000', '138 0000000'].every(warned)).toBe(true)
})
