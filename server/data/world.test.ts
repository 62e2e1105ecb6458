/*
 * Checks that the sample data about enterprises, persons, shares and changes agree, whichever
 * function they are read from. Several tests go through one fixed sample of enterprises and follow
 * links from an enterprise to a holder and back; others go through all companies or enterprises.
 * They read the data functions directly, and only the last test compares them with an answer of
 * the server.
 */
import { expect, test } from 'vitest'
import { changesOf, formerNamesOf } from './registers/changes.ts'
import { dimensionsOf } from './dimensions.ts'
import { branchesOf, companies, enterpriseOf, enterprises, notable } from './enterprises.ts'
import { enterprisesAt, telephonesOf } from './profile/contacts.ts'
import { isPerson, legalRepresentative, personOf, postsHeldBy, postsOf } from './people.ts'
import { beneficiariesOf, benefitOf, sharesHeldBy, sharesOf } from './shares.ts'
import { tiesAt } from './ties.ts'
import { ask } from '../testing.ts'

/**
 * Every 37th company keeps the tests quick, and the notable enterprises add the extreme cases. One
 * branch from the middle of the bank's long list stands for the other branches.
 */
const sample = [
  ...companies().filter((_, number) => number % 37 === 0),
  ...Object.values(notable()),
  branchesOf(notable().bank)[4321],
]

test('every enterprise and person that a page names has a profile that agrees', () => {
  for (const enterprise of sample) {
    // An enterprise without a `pid` can't be looked up, so this check skips it. `toBe` demands the
    // very same object, not just an equal one.
    if (enterprise.pid) expect(enterpriseOf(enterprise.pid)).toBe(enterprise)
    for (const { holder } of postsOf(enterprise)) {
      expect(isPerson(holder) ? personOf(holder.personId) : enterpriseOf(holder.pid)).toBe(holder)
      // The way back: whoever holds a post here must also find this enterprise among their own
      // posts.
      expect(postsHeldBy(holder).map(post => post.enterprise)).toContain(enterprise)
    }
    for (const { holder, percent } of sharesOf(enterprise).slice(0, 200)) {
      expect(sharesHeldBy(holder)).toContainEqual(expect.objectContaining({ enterprise, percent }))
    }
    for (const { number } of telephonesOf(enterprise)) expect(enterprisesAt(number)).toContain(enterprise)
  }
})

test('the direct shares in an enterprise add up to 100 %, and so do the final shares of its beneficiaries', () => {
  // Enterprises without shareholders are left out, since their sum would be 0 and not 100.
  for (const enterprise of sample.filter(enterprise => sharesOf(enterprise).length)) {
    expect(sharesOf(enterprise).reduce((sum, { percent }) => sum + percent, 0)).toBeCloseTo(100, 6)
    const owners = beneficiariesOf(enterprise)
    // The final shares may miss 100 by just under 0.05, while the direct shares above may only
    // miss it by 0.0000005.
    expect(owners.reduce((sum, { percent }) => sum + percent, 0)).toBeCloseTo(100, 1)
    for (const { person, percent } of owners.slice(0, 5)) expect(benefitOf(enterprise, person)).toBeCloseTo(percent, 3)
  }
})

test('the latest changes of name lead up to the present one, and no change or share is older than its enterprise', () => {
  for (const enterprise of sample) {
    const { name, established } = enterprise
    const renamings = changesOf(enterprise).filter(({ type }) => type === 3)
    const names = [name, ...formerNamesOf(enterprise).map(({ historyName }) => historyName)]
    // The changes and the former names both run from new to old. So the first renaming must lead
    // from `names[1]` to `names[0]`, the second from `names[2]` to `names[1]`. `after` contains
    // markup, which is removed before the comparison.
    renamings
      .slice(0, 3)
      .forEach(({ before, after }, index) =>
        expect([after.replace(/<.+?>/g, ''), before]).toEqual(names.slice(index, index + 2)),
      )
    // The oldest changes are at the end of the list, hence `slice(-20)`. The dates are compared as
    // text.
    for (const { date } of [...changesOf(enterprise).slice(-20), ...sharesOf(enterprise).slice(0, 20)])
      expect(date >= established).toBe(true)
  }
})

test('names and ids are unique', () => {
  expect(new Set(enterprises().map(({ name }) => name)).size).toBe(12_000)
  expect(new Set(enterprises().map(({ pid }) => pid)).size).toBe(12_000)
})

test('the special sample enterprises have what they are there to show, such as 10,000 branches', () => {
  const { full, bank, bare } = notable()
  expect([sharesOf(full).length, postsOf(full).length, telephonesOf(full).length > 99]).toEqual([120, 10, true])
  // The bank's number is also that of its branches: 10,000 branches and the bank itself make
  // 10,001.
  expect([branchesOf(bank).length, enterprisesAt(telephonesOf(bank)[0].number).length]).toEqual([10_000, 10_001])
  expect(dimensionsOf(bank).find(({ pos }) => pos === 'susong')?.children[0]).toMatchObject({
    id: 201,
    name: '司法案件',
    count: 10_000,
    disable: false,
  })
  expect([bare.address, bare.size, bare.capital, telephonesOf(bare).length]).toEqual(['', '', 0, 0])
  expect(legalRepresentative(companies()[1])).toBe(companies()[0])
})

test('nobody is both a present and a former member of a company, and no role ends before it began', () => {
  const faulty = companies().filter(company => {
    // `tiesAt` gives a person one tie for all present roles and another for all former ones.
    // Somebody who is both therefore appears twice, and the set of persons is smaller than the
    // list of ties.
    const ties = tiesAt(company)
    // A role without an end can't fail. One without a beginning counts as '', which is less than
    // any date, so it passes too.
    const backwards = ties.some(({ terms }) => terms.some(({ from = '', to }) => to && from > to))
    return backwards || new Set(ties.map(({ person }) => person)).size < ties.length
  })
  expect(faulty.map(({ name }) => name)).toEqual([])
})

test('the last change of representative has the same date in the register and in the list of former representatives', async () => {
  const changed = companies().filter(company => changesOf(company).some(({ type }) => type === 1))
  expect(changed.length).toBeGreaterThan(100)
  for (const company of changed.slice(0, 20)) {
    const [change] = changesOf(company).filter(({ type }) => type === 1)
    const { data } = await ask('POST', '/vqr/api/v1/business/historyLegalPersonList', { pid: company.pid })
    expect(data.list).toEqual([{ name: change.before, dischargeDateDesc: change.date }])
  }
})
