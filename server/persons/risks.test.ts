/*
 * Checks that the numbers of a person's risk records agree wherever the app shows them: in the
 * tabs, in the category statistics, in the lists and in the filter menus. Each test asks the
 * server and compares with the `totalCount` of a list. Paths and count keys come from the app's
 * own `riskLists`, so a mismatch between app and server shows up here too.
 */
import { expect, test } from 'vitest'
import { riskLists, type ListKind } from '../../src/components/risks/riskLists.ts'
import { recordKinds } from '../../src/config/recordKinds.ts'
import { notable } from '../data/enterprises.ts'
import { representativeOf } from '../data/parties.ts'
import { everybody } from '../data/people.ts'
import { ask } from '../testing.ts'

/**
 * This person has to have plenty of records of each kind below, which the second test makes sure
 * of.
 */
const owing = representativeOf(notable().debtor)!
// prettier-ignore
const kinds: ListKind[] = [
  'judicialCases', 'opencourt', 'courtAnnouncement', 'filingInformation', 'finalCase', 'equityfreeze', 'equityPledge', 'judgmentDocuments',
  'deliveryAnnouncement', 'restrictHighconsumption', 'taxViolations', 'administrativePenalty', 'executor', 'dishonestExecutor',
]

const get = async (name: string, fields: object) =>
  (await ask('GET', `/vqr/api/v1/person/statistic/${name}`, fields)).data
const totalOf = async (kind: ListKind, fields: object) =>
  (await ask('POST', riskLists[kind].path, fields)).data.totalCount

// A kind without records must still appear in the tabs, with a count of 0, or the comparison below
// fails.
test.each([owing, everybody()[0]])('profile, tabs and lists of $name have equal counts', async ({ personId }) => {
  const { children } = (await get('tab', { personId })).find(({ pos }: any) => pos === 'fengxian')
  const counts = await get('getCategoryStatistic', { personId, pos: 'fengxian' })
  for (const kind of kinds) {
    const [{ name }, { countKey }] = [recordKinds[kind], riskLists[kind]]
    // Asks the same list twice, first for present records and then for past ones. Lists take the
    // person's id as `pid`, the tabs as `personId`.
    const [count, hisCount] = await Promise.all([0, 1].map(isHistory => totalOf(kind, { pid: personId, isHistory })))
    expect(children).toContainEqual(expect.objectContaining({ name, count }))
    // Only a kind with a `countKey` is looked up in the category statistics, where the past count
    // is compared as well.
    if (countKey) expect(counts[countKey]).toEqual({ name, count, hisCount })
  }
})

test.each(kinds)(
  "the debtor's representative has more than a page of %s, and past ones if that kind has a history",
  async kind => {
    expect(await totalOf(kind, { pid: owing.personId, isHistory: 0 })).toBeGreaterThan(10)
    if (riskLists[kind].countKey) expect(await totalOf(kind, { pid: owing.personId, isHistory: 1 })).toBeGreaterThan(0)
  },
)

// prettier-ignore
test.each<[ListKind, number, string, string?]>([
  ['judicialCases', 0, 'party', 'list'], ['judicialCases', 2, 'brief', 'list'], ['judicialCases', 3, 'courtYear', 'years'], ['judicialCases', 3, 'caseProcedure', 'caseProcedure'],
  ['judgmentDocuments', 0, 'party', 'list'], ['judgmentDocuments', 1, 'brief', 'list'], ['judgmentDocuments', 2, 'courtYear', 'years'], ['judgmentDocuments', 2, 'courtLevel', 'courtLevel'],
  ['courtAnnouncement', 1, 'party', 'list'], ['courtAnnouncement', 2, 'brief', 'list'], ['courtAnnouncement', 3, 'courtYear', 'years'], ['courtAnnouncement', 3, 'title', 'titles'],
  ['equityPledge', 2, 'status'], ['administrativePenalty', 1, 'resultType'],
])('the %s of the representative have several options in menu %i, and each %s finds as many rows as its count says', async (kind, selectType, field, at) => {
  const about = { pid: owing.personId, isHistory: 0 }
  // Each kind in the table above needs a `facetPath`; the `!` only silences the type check.
  const { data } = await ask('POST', riskLists[kind].facetPath!, { ...about, selectType })
  // Some menus return several lists in one object, and `at` names the one to test. Without `at`,
  // as for `equityPledge`, the answer itself is the list.
  const buckets = at ? data[at] : data
  // If a single option covered all rows, a filter that does nothing would pass as well.
  expect(buckets.length).toBeGreaterThan(1)
  for (const { statisticValue, statisticCount } of buckets) {
    // Sends the option's value back as a filter: an option with a count of 4 must find 4 rows.
    expect(await totalOf(kind, { ...about, [field]: statisticValue })).toBe(statisticCount)
  }
})
