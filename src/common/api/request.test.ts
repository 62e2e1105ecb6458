/*
 * Checks how `ask` and `$request` treat the server's codes: which message the user sees, whether
 * the session survives, and whether the caller gets the answer. `http` and the two navigation
 * functions are faked, while session, storage and dialogs are real. Each test starts signed in
 * with the token `old`, and many change the session or the page stack while a request is still
 * running.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { $request, ask, leaving } from './request'
import { checkSession, endSession, getToken, startSession } from '@/common/account/session'
import { cancelModal, modals, showModal, toast } from '@/kit/dialogs'
import { http } from '@/kit/http'
import { navigateTo, redirectTo, type Page } from '@/kit/pages'
import { stack } from '@/kit/stack'
import { clearStorage, readStorage, writeStorage } from '@/kit/storage'
import { store } from '@/store'

vi.mock('@/kit/http', () => ({ http: vi.fn() }))
vi.mock('@/kit/pages', async original => ({
  ...(await original<object>()),
  navigateTo: vi.fn(async () => true),
  redirectTo: vi.fn(async () => true),
}))

const signInPage = '/pagesLogin/phoneLogin/phoneLogin'
const list = '/vqr/api/v1/business/branchList'
const header = '/vqr/api/v1/business/header'
const quota = '/vqr/api/v1/business/checkApiNum'

const answers = (code: string | number, msg = '') => vi.mocked(http).mockResolvedValue({ code, msg, data: 'data' })
/**
 * The text of the toast comes first, then the titles of the open dialogs.
 */
const shown = () => [toast.value?.text, ...modals.value.map(({ title }) => title)].filter(Boolean)

beforeEach(() => {
  // Dialogs outlive a test, so any that are still open are cancelled before the next one starts.
  while (cancelModal());
  clearStorage()
  vi.clearAllMocks()
  toast.value = null
  endSession()
  startSession('old')
})

// The code 1300 shows its message for `header` but not for `quota`, so the path matters as well as
// the code.
test.each([
  ['1001', list, ['消息'], true],
  ['1300', header, ['消息'], true],
  ['1300', quota, [], true],
  ['4030', list, ['提示'], false],
  ['443', quota, ['提示'], false],
  ['4035', list, ['消息'], false],
  ['4036', list, ['账号异常'], false],
])('code %s for %s shows %o; signed in afterwards: %s', async (code, path, texts, signedIn) => {
  answers(code, '消息')
  expect(await ask(path)).toMatchObject({ ok: false, code })
  expect(shown()).toEqual(texts)
  expect([store.vuex_isLogin, readStorage('token') === 'old']).toEqual([signedIn, signedIn])
})

test.each<[string, string, () => unknown]>([
  ['has signed out', '0000', endSession],
  ['has signed out', '4030', endSession],
  ['was replaced by another', '4030', () => startSession('new')],
  ['is signing out', '4030', () => (leaving.value = '/sso/sso/logOut')],
])('when the user %s, a late response with the code %s is ignored', async (_, code, leave) => {
  // Both kinds of user are tried, because a refusal opens a dialog for one and redirects the
  // other.
  for (const addressType of [undefined, '2']) {
    startSession('old', addressType)
    answers(code, '消息')
    const asked = ask(list)
    // Runs before the response is handled, because `ask` hasn't been awaited yet. The token is
    // read afterwards, to prove that the late response doesn't change it.
    leave()
    const token = getToken()
    expect(await asked).toMatchObject({ ok: false })
    expect([getToken(), shown(), vi.mocked(redirectTo).mock.calls]).toEqual([token, [], []])
  }
})

test('for users of the partner platform, a refused request opens the sign-in page without a message', async () => {
  writeStorage('addressType', '2')
  answers('4030', '消息')
  await ask(list)
  expect([readStorage('token'), shown(), vi.mocked(redirectTo).mock.calls]).toEqual(['old', [], [[signInPage]]])
})

// None of these bodies has a `code`, so `ask` reports an empty one and the answer isn't treated as
// a refused session.
test.each([['<h1>502 Bad Gateway</h1>'], [''], [null], [{ status: 500, error: 'Internal Server Error' }]])(
  "a gateway's response %j shows a network error and opens no sign-in page, not even for partner users",
  async body => {
    writeStorage('addressType', '2')
    vi.mocked(http).mockResolvedValue(body)
    expect(await ask(quota)).toEqual({ ok: false, code: '' })
    expect(shown()).toEqual(['请检查网络连接后重试'])
    expect([navigateTo, redirectTo].flatMap(move => vi.mocked(move).mock.calls)).toEqual([])
  },
)

test.each([
  [
    'opens the error page if the page that sent it is still in front',
    'asking',
    [['/pagesUser/noNetwork/netError']],
    [],
  ],
  ['shows only a toast if another page is in front', 'another', [], ['请检查网络连接后重试']],
])('a request without a response %s', async (_, path, opened, texts) => {
  const asking = { path: 'asking' } as Page
  stack.value = [asking]
  vi.mocked(http).mockRejectedValue(new Error('timeout'))
  const asked = ask(list)
  // Changes the page in front while the request is running. `asking` stays the same object, since
  // pages are compared by identity.
  stack.value = path === asking.path ? [asking] : [asking, { path } as Page]
  await asked
  // The network type is looked up before the failure is reported, so the report may finish later
  // than `ask`.
  await new Promise(resolve => setTimeout(resolve))
  expect([vi.mocked(navigateTo).mock.calls, shown()]).toEqual([opened, texts])
  stack.value = []
})

test('an expired session shows only one dialog at a time, also if a browser tab was closed while the dialog was open', async () => {
  answers('4030')
  // A value left in storage by a closed tab must not keep the dialog from opening.
  writeStorage('nums', 1)
  await Promise.all([ask(list), ask(list)])
  expect(shown()).toEqual(['提示'])
  cancelModal()
  await vi.waitFor(() => expect(navigateTo).toHaveBeenCalledWith(signInPage))
  await ask(list)
  expect(shown()).toEqual(['提示'])
})

test('the dialog about an ended session closes any other dialog, which then counts as cancelled', async () => {
  // Not awaited here, because the promise settles only when the dialog closes. The second dialog
  // closes it, and the answer is then false.
  const answer = showModal({ title: '是否清空全部记录?' })
  answers('4036')
  await ask(list)
  expect([shown(), await answer]).toEqual([['账号异常'], false])
})

test('a sign-in in another browser tab closes the dialog about the ended session, and no sign-in page opens', async () => {
  answers('4030')
  await ask(list)
  // Stands for the other tab, which shares this storage. `checkSession` then notices the new
  // token.
  writeStorage('token', 'new')
  expect([checkSession(), shown()]).toEqual([true, []])
  // Gives the code that waits for the dialog a turn to run. Without it, the check below would pass
  // even if a sign-in page opened just afterwards.
  await Promise.resolve()
  expect(navigateTo).not.toHaveBeenCalled()
})

// All four pages lie in the same folder, so the folder alone doesn't decide whether the user is
// told.
test.each([
  ['code/code', false],
  ['bindPhone/bindPhone', false],
  ['scan/scan', true],
  ['userAgreement/userAgreement', true],
])('on the page %s, the user is told that the session has expired: %s', async (page, isTold) => {
  stack.value = [{ path: `/pagesLogin/${page}` } as Page]
  const questions = []
  for (const addressType of [undefined, '1']) {
    startSession('old', addressType)
    answers('4030')
    await ask(list)
    questions.push(...shown())
  }
  // The counts cover both rounds together: one message and one redirect where the user is told,
  // otherwise neither.
  expect([questions.length, vi.mocked(redirectTo).mock.calls.length]).toEqual(isTold ? [1, 1] : [0, 0])
  stack.value = []
})

test.each([
  ['0000', list, undefined, true],
  [0, list, undefined, true],
  ['1001', list, undefined, false],
  ['1300', header, undefined, true],
  ['1300', quota, undefined, true],
  ['4035', list, 'PolicyList', true],
  ['4030', list, 'PolicyList', false],
] as const)('code %s for %s with the tag %s reaches the caller: %s', async (code, path, tag, reaches) => {
  answers(code)
  const reached = vi.fn()
  // Not awaited, because in some of these cases the callback is never called and the test would
  // hang.
  void $request(path, {}, 'GET', 7, tag).then(reached)
  await new Promise(resolve => setTimeout(resolve))
  expect(reached).toHaveBeenCalledTimes(Number(reaches))
  // The fourth argument, 7, comes back in the answer as `requsetCount`. `Number('0000')` is 0, so
  // both forms of the success code are checked.
  if (Number(code) === 0) expect(reached.mock.lastCall![0].requsetCount).toBe(7)
})
