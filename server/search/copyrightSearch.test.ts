import { expect, test } from 'vitest'
import { daysAgo } from '../data/dates.ts'
import { notable } from '../data/enterprises.ts'
import { software, works } from '../data/intellect/copyrights.ts'
import { ask } from '../testing.ts'

const { full } = notable()
const [start, end] = [daysAgo(1500), daysAgo(400)]

async function search(filter: object) {
  const fields = { keyword: full.name, pageSize: 1000, filter: JSON.stringify(filter) }
  return (await ask('POST', '/search/api/v1/middle/copyrightSearch', fields)).data.list as any[]
}

test("an owner's name finds all its copyrights, newest first and with the name highlighted", async () => {
  const found = await search({ type: '', workerType: [], regDateList: [{ start: '', end: '' }], finishDateList: [] })
  const own = [...software.of(full), ...works.of(full)].map(({ regNo }) => regNo)
  // The name may also match other rows, so the list only has to contain the owner's own.
  expect(found.map(({ regNo }) => regNo)).toEqual(expect.arrayContaining(own))
  const days = found.map(({ regDateTime }) => regDateTime)
  // The dates are compared as text, so rows with an empty date belong at the end.
  expect(days).toEqual([...days].sort().reverse())
  expect(found[0].authorName[0].entName).toContain(`<em>${full.name}</em>`)
})

// prettier-ignore
test.each<[object, (row: any) => boolean]>([
  [{ type: '1' }, row => row.type === 1],
  [{ type: '2', workerType: '美术作品' }, row => row.worksType === '美术作品'],
  [{ regDateList: [{ start, end: '' }] }, row => row.regDateTime >= start],
  [{ regDateList: [{ start: '', end }] }, row => row.regDateTime !== '' && row.regDateTime <= end],
  [{ finishDateList: [{ start, end }] }, row => row.finishDateTime >= start && row.finishDateTime <= end],
])('the filter %j finds exactly the copyrights that match', async (filter, meets) => {
  const [all, kept] = [await search({}), await search(filter)]
  expect(kept).toEqual(all.filter(meets))
  // An empty result or an unfiltered one could also satisfy the comparison above, so the filter
  // must keep some rows and drop some.
  expect([kept.length > 0, kept.length < all.length]).toEqual([true, true])
})
