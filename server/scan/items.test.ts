/*
 * Checks the lists behind the items of an enterprise's own risk scan. Requests go through ask, as
 * the app would send them, and the sample enterprises supply the data. The main test walks from
 * the overview to each item's list and compares the counts; the others look at single risk types.
 */
import { expect, test } from 'vitest'
import { companies, notable, type Enterprise } from '../data/enterprises.ts'
import { ask } from '../testing.ts'

const { full, debtor, signs, script } = notable()

const post = async (path: string, { pid }: Enterprise, fields = {}) =>
  (await ask('POST', `/vqr/api/v1/${path}`, { pid, ...fields })).data

/**
 * The large page size is meant to bring all records in one page, so that the tests can look at
 * whole lists.
 */
const listed = async (enterprise: Enterprise, riskType: number): Promise<any[]> =>
  (await post('riskScanning/getOneSelfScanningList', enterprise, { riskType, pageSize: 1000 })).list

/**
 * Types whose records come from a service other than that of the scan.
 */
const ownServices: Record<string, string> = {
  10001: 'datalist/getCaseList',
  1312: 'development/getBuInvestProjectInfo',
}

test.each(Object.entries({ full, debtor, signs }))(
  'each item in the scan of %s has as many records as its count says',
  async (_, enterprise) => {
    const { listBOS } = await post('riskScanning/getOneSelfScanningInfo', enterprise)
    const types = [...listBOS, ...(await post('riskScanning/getPromptMessage', enterprise))]
      .flatMap(group => group.riskInfoListList)
      .filter(({ riskType }) => riskType !== '1309') // intellectual property pledges have no list
    // Without this check, an empty scan would skip the loops and pass.
    expect(types).not.toEqual([])
    for (const { riskType, riskLevel, riskItemList } of types) {
      for (const { riskItem, riskNum } of riskItemList) {
        // Splitting "因<em>合同纠纷</em>被起诉" at the tags gives three parts, and part 1 is "合同纠纷". An
        // item without tags gives an undefined brief. The scan's own list matches the whole
        // riskScanningItem instead.
        const fields = { riskType, riskLevel, riskScanningItem: riskItem, brief: riskItem?.split(/<\/?em>/)[1] }
        const { totalCount } = await post(
          ownServices[riskType] ?? 'riskScanning/getOneSelfScanningList',
          enterprise,
          fields,
        )
        // The message names the type and item, as one test covers many of them.
        expect(totalCount, `${riskType} ${riskItem}`).toBe(riskNum)
      }
    }
  },
)

test('an unknown risk type has no records', async () => {
  expect(await listed(debtor, 9999)).toEqual([])
})

// Comparing sets demands that both states occur and that no third one does.
test.each([1304, 1306])('some records of risk type %i are valid, others void', async code => {
  expect(new Set((await listed(debtor, code)).map(row => row.status))).toEqual(new Set([1, 2]))
})

test("a pledgor's id in an enterprise's list is never a person's", async () => {
  // The empty text is allowed too, for a pledgor without an id in the list.
  const pids = new Set(['', ...companies().map(({ pid }) => pid)])
  const rows = [...(await listed(debtor, 1306)), ...(await listed(full, 1306))]
  expect(rows.filter(row => !pids.has(row.pledgorPid))).toEqual([])
})

test('the new value of a change comes without colour markup, and the old one unchanged', async () => {
  // The first row is taken as the latest change, whose new value must equal the enterprise's
  // present scope.
  const [latest] = await listed(script, 1110)
  expect(latest).toMatchObject({ altBefore: expect.stringContaining('<script>'), altAfter: script.scope })
})

test('the first sample company has every kind of change of investment', async () => {
  // Fails on a missing kind as well as on an unexpected one.
  const sorts = new Set((await listed(companies()[0], 1108)).map(row => row.altItem))
  expect(sorts).toEqual(new Set(['撤出对外投资', '持股比例下降', '不再是大股东']))
})
