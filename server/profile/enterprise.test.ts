/*
 * Checks an enterprise's profile through the server's answers: the check before it opens, the
 * daily limit, the years of its figures, the counts beside its lists, its views and its disabled
 * dimensions. Special enterprises from `notable()` supply cases such as refusals, and others are
 * picked by their position or founding date. Opening a profile changes what the server remembers,
 * so the test of views compares before and after, and the test of the limit logs in as a user of
 * its own.
 */
import { expect, test, vi } from 'vitest'
import { companies, notable } from '../data/enterprises.ts'
import { ask } from '../testing.ts'

/**
 * Only the test of the daily limit passes a token.
 */
const business = (name: string, pid: string, token?: string) =>
  ask('GET', `/vqr/api/v1/business/${name}`, { pid }, { token })
const total = async (path: string, pid: string) =>
  (await ask('POST', path, { pid, pageCurrent: 1, pageSize: 10 })).data.totalCount

test('the check before a profile opens returns the reason for a refusal as a code', async () => {
  const { full, quota, unknown, headless } = notable()
  // The requests run side by side, but `Promise.all` keeps their order, so the codes line up with
  // the enterprises.
  const codes = [full, quota, unknown, headless].map(async ({ pid }) => (await business('checkApiNum', pid)).code)
  // `headless` passes this check and fails only when its header is asked for, as the last
  // expectation shows.
  expect(await Promise.all(codes)).toEqual(['0000', '1300', '4040', '0000'])
  expect(await business('checkApiNum', 'nobody')).toMatchObject({ code: '4040' })
  expect(await business('header', headless.pid)).toMatchObject({ success: false, msg: expect.any(String) })
})

test('the number of profiles that each user can open a day can be limited', async () => {
  // The limit applies to each user, so a separate login keeps the profiles opened by other tests
  // out of the count.
  const {
    data: { token },
  } = await ask(
    'POST',
    '/sso/sso/vqrLogin',
    { loginWay: 'smsCode', username: '13900000020', password: '1234' },
    { token: '' },
  )
  vi.stubEnv('SAMPLE_PROFILES_A_DAY', '1')
  // The second request must wait for the first: with a limit of 1, the first profile opens and the
  // second, of another enterprise, is refused.
  const codes = [
    await business('checkApiNum', notable().full.pid, token),
    await business('checkApiNum', notable().bank.pid, token),
  ]
  // Lifts the limit before the expectation, so that a failure there does not leave it in force for
  // later tests.
  vi.unstubAllEnvs()
  expect(codes.map(({ code }) => code)).toEqual(['0000', '1300'])
})

test('an enterprise has no figures for years before its founding', async () => {
  // The enterprise founded last has the fewest years to show, so figures from too early would turn
  // up here first. Those without staff are left out.
  const youngest = companies()
    .filter(({ staff }) => staff)
    .reduce((a, b) => (b.established > a.established ? b : a))
  const { data: header } = await business('header', youngest.pid)
  const { data: insured } = await business('insureStatsList', youngest.pid)
  // Entries without a year are dropped before the comparison.
  const years = [header, ...insured].map(({ year }) => year).filter(Boolean)
  expect(years.filter(year => year < youngest.established.slice(0, 4))).toEqual([])
})

test('the counts in a profile are those of its lists', async () => {
  for (const { pid, name } of [
    notable().full,
    notable().bank,
    notable().bare,
    notable().signs,
    companies()[300],
    companies()[0],
  ]) {
    const { data: header } = await business('header', pid)
    const { data: groups } = await ask('GET', '/user/statistic/tab', { pid, pos: 'base' })
    // Looks through the children of all groups, and throws if no dimension has this name.
    const counted = (cell: string) =>
      groups.flatMap(({ children }: any) => children).find((child: any) => child.name === cell).count
    const { data: subsidies } = await ask('POST', '/vqr/policy/selectPolicySubsidyStat', { pid })
    const pairs = [
      [header.phoneSize, '/vqr/api/v1/business/getPhoneInfo'],
      [header.entEmailSize, '/vqr/api/v1/business/getEmailInfo'],
      [counted('股东信息'), '/vqr/api/v1/business/shareholderList'],
      [counted('主要人员'), '/vqr/api/v1/business/personList'],
      [counted('微信公众号'), '/vqr/api/v1/datalist/getWechatAccountInfoList'],
      [counted('新闻舆情'), '/vqr/api/v1/development/getSoNewsInfo'],
    ] as const
    // Name and path stand on both sides so that a failure tells which enterprise and which list
    // disagree.
    for (const [count, path] of pairs) expect([name, path, await total(path, pid)]).toEqual([name, path, count])
    const { data: claimable } = await ask('POST', '/vqr/policy/selectCanApplyPolicyList', { pid })
    const { data: obtained } = await ask('POST', '/vqr/policy/selectHaveApplyPolicyListInfo', { pid })
    expect([claimable.bos.totalCount, obtained.pageData.totalCount]).toEqual([
      subsidies.canApplySubsidyCount,
      subsidies.haveSubsidyCount,
    ])
    // The figures above the list of obtained policies must also appear, with the same values, in
    // the subsidy statistics.
    expect(subsidies).toMatchObject(obtained.statInfo)
  }
})

test('opening a profile counts as a view, and adds the enterprise to the browse history', async () => {
  const { pid } = companies()[301]
  const views = async () => (await business('getEntAccessTrendList', pid)).data.entView
  // Has to be read before the header is requested, because that request is what counts as the
  // view.
  const before = await views()
  await business('header', pid)
  // The difference must be exactly 1, so asking for the trend must not count as a view itself.
  expect(await views()).toBe(before + 1)
  const { data } = await ask('POST', '/user/api/v1/browse/searchBrowsePage', { browseType: 1 })
  // The enterprise opened last is expected at the top of the history.
  expect(data.list[0].keyId).toBe(pid)
})

test('one profile has disabled dimensions, with and without past records', async () => {
  const { data: groups } = await ask('GET', '/user/statistic/tab', { pid: notable().full.pid })
  const greyed = groups.flatMap(({ children }: any) => children).filter(({ disable }: any) => disable)
  // Needs at least two disabled dimensions: one with past records, and one where `relCount` is 0
  // or missing.
  expect(greyed.some(({ relCount }: any) => relCount > 0) && greyed.some(({ relCount }: any) => !relCount)).toBe(true)
})
