/*
 * Checks where a tap on a row of the risk scan leads. The groups are built from small answers of
 * the server, a row's `open` is run, and the address given to the mocked `navigateTo` is read back
 * into a path and a query. So the tests cover both the choice of the page and the encoding of its
 * fields.
 */
import { expect, test, vi } from 'vitest'
import { readAddress } from '@/kit/address'
import { navigateTo } from '@/kit/pages'
import { ownGroup, ownTipGroup, pastGroup, relatedRiskGroup, relatedTipGroup } from './groups'

// Only `navigateTo` is replaced. `pageUrl` stays real, so the addresses are the ones the app would
// build.
vi.mock('@/kit/pages', async original => ({ ...(await original()), navigateTo: vi.fn() }))

/**
 * The characters `?`, `&` and `<` in this address and in `riskItem` would break a query that isn't
 * encoded.
 */
const person = { personId: 'h1', personName: '万文琪', imageUrl: 'http://x/a?b&c', code: 'I', selId: '', selName: '' }
const filtered = { startTime: '2024-01-01', endTime: '', scanningObjectsSecondType: 3 }
const riskItem = '<em>a&b</em>'
const type = { riskType: '1108', riskLevel: 2 }
const own = { riskInfoList: [{ ...type, riskItemList: [{ riskItem }] }] }
const related = { ...type, totalNum: 11, pageTotal: 40, riskInfoList: [{ pid: 'e1', entName: '甲', riskItem }] }

const ofPerson = '/pagesCheckPersonnel/pagesRiskScan/changeDetail/externalInvestChange'
const ofEnterprise = '/pagesScan/changeDetail/externalInvestChange'
/**
 * Values read from an address are strings, so the level 2 is expected as '2'.
 */
const item = { FirstCode: 'I', riskType: '1108', riskLevel: '2', riskScanningItem: riskItem }
const his = { ...item, pid: 'h1', entName: '万文琪' }
const its = { ...item, pid: 'e1', entName: '甲' }

function addressOf(tap?: () => void) {
  tap!()
  // `lastCall` is the latest call of a mock that all tests share, so it must be read right after
  // the tap.
  const { path, query } = readAddress(vi.mocked(navigateTo).mock.lastCall![0])
  return [path, query]
}

// prettier-ignore
test.each([
  ['an own risk', ownGroup(own, person).types[0].items![0], ofPerson, his],
  ['an own tip', ownTipGroup(own, person).types[0].items![0], ofPerson, { ...his, riskLevel: '4' }],
  ['a past risk', pastGroup({ riskTypeListList: [{ ...type, riskScanningItem: riskItem }] }, person).types[0], ofPerson, { ...his, logo: person.imageUrl, type: '3' }],
  ['a related risk', relatedRiskGroup(related, person, filtered).rows[0], ofEnterprise, { ...its, type: '2' }],
  ['a related tip', relatedTipGroup(related, person, filtered).rows[0], ofEnterprise, { ...its, riskLevel: '4' }],
])('%s opens its page', (_, row, path, query) => {
  expect(addressOf(row.open)).toEqual([path, query])
})

test.each([
  ['risks', relatedRiskGroup, 11, '1'],
  ['tips', relatedTipGroup, 40, '3'],
])('more than ten rows of related %s have a link to all rows, which keeps the filter', (_, groupOf, count, scanNum) => {
  const { all } = groupOf(related, person, filtered)
  expect(all!.count).toBe(` ${count} `)
  // The empty `endTime` is expected too. `riskLevel` is the entry's own 2 even for tips, whose
  // rows open with 4.
  expect(addressOf(all!.open)[1]).toEqual({
    ...filtered,
    personId: 'h1',
    riskLevel: '2',
    scanningObjectsSecondType: '3',
    secondRiskType: '1108',
    scanNum,
  })
  // `totalNum` alone decides on the link: with 10 it is gone, although `pageTotal` is still 40.
  expect(groupOf({ ...related, totalNum: 10 }, person, filtered).all).toBeUndefined()
})
