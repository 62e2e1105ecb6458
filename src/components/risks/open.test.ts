/*
 * Checks the URLs that `openRecord` builds for kinds found by their codes, and that a case without
 * a number has no link. Only `navigateTo` is mocked, so the URLs come from the real `pageUrl`.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { findKind } from '@/config/recordKinds'
import { navigateTo } from '@/kit/pages'
import { caseNumber } from './caseNumber'
import { openRecord } from './open'

vi.mock('@/kit/pages', async original => ({ ...(await original()), navigateTo: vi.fn() }))
const opened = () => vi.mocked(navigateTo).mock.calls.map(([url]) => decodeURIComponent(url))
beforeEach(() => void vi.mocked(navigateTo).mockReset())

// prettier-ignore
test.each([
  ['search', 0, '/pagesLaw/judgmentDocuments/judgmentDocuments?id=7&pageType=1'],
  ['scan', '1005', '/pagesLaw/executor/executor?id=7&pid=p&pageType=1'],
  ['flow', 'sumptuarylist', '/pagesLaw/restrictHighconsumption/restrictHighconsumption?id=7&pid=p&isHis=1&isCompany=2&pageType=1'],
  ['job', 17, '/pagesOperate/stockDetails/stockDetails?id=7&isHis=1&pageType=1'],
  ['scan', 1201, undefined], ['search', '', undefined], ['browse', undefined, undefined],
] as const)('the %s code "%s" opens %s', (space, code, url) => {
  // The target has all parameters, so each URL shows which ones its page reads: the judgment's
  // page gets neither `pid` nor `isHis`. A code without a kind must not navigate.
  openRecord(findKind(space, code), { id: 7, pid: 'p', person: true, isHis: 1, pageType: 1 })
  expect(opened()).toEqual(url ? [url] : [])
})

test('a case without a number has no link', () => {
  expect(caseNumber('案号', null, 'a1', '')).toEqual({ label: '案号', text: '', link: null })
})
