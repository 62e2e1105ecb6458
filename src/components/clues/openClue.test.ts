/*
 * Checks which page a tap on a property clue opens, by comparing the address handed to a mocked
 * `navigateTo` with the expected one. The tests go through `opened`, which runs `openClue` for a
 * single clue and compares the result with `hasPage`. The first table goes by clue type; the later
 * tests cover clues that travel whole in the address, the party of a spending restriction, and the
 * store that is filled before a tender opens.
 */
import { expect, test, vi } from 'vitest'
import { pageUrl, readAddress } from '@/kit/address'
import { navigateTo } from '@/kit/pages'
import { store } from '@/store'
import type { PropertyClueRecord } from './clue'
import { hasPage, openClue } from './openClue'

// `navigateTo` becomes a spy, while `pageUrl` still builds full addresses, so the tests can
// compare them as text.
vi.mock('@/kit/pages', () => ({ pageUrl, navigateTo: vi.fn() }))

/**
 * Each field has a letter of its own, so an address shows which field went where: `certNo=c&pid=p`
 * can't come from swapped fields.
 */
const jumpParams = { id: 'i', pid: 'p', projectId: 'j', associatedNo: 'n', certNo: 'c' }

/**
 * Taps a clue, and returns the address of the page that opens. Undefined if none opens. Also checks that `hasPage` is
 * true exactly if a page opens.
 */
function opened(clue: PropertyClueRecord, personId?: string) {
  // Without this, a clue that opens nothing would seem to open the page of the previous tap, since
  // `lastCall` would still hold it.
  vi.mocked(navigateTo).mockClear()
  openClue(clue, personId)
  const address = vi.mocked(navigateTo).mock.lastCall?.[0]
  expect(hasPage(clue)).toBe(address !== undefined)
  return address
}

// prettier-ignore
test.each<[number[], string | undefined]>([
  [[100101], '/pagesBussiness/bondInfo/bondInfo?id=i&pid=p'],
  [[100103, 120101], '/pagesDevelop/business/detail?projectId=j&pid=p'],
  [[100203, 100206, 120202], '/pagesLaw/equityfreeze/equityfreeze?id=i&pid=p'],
  [[100204, 120203, 120204, 120205], '/pagesOperate/stockDetails/stockDetails?id=i'],
  [[100301, 110301], '/pagesBussiness/tenderBidd/tenderBidd?id=i&projectId=j'],
  [[100401], '/pagesLaw/judicialAuction/judicialAuction?id=i'],
  [[100501, 110501], '/pagesBussiness/administratelicense/administratelicense?id=i'],
  [[100502], '/pagesBussiness/telLicense/telLicense?certNo=c&pid=p'],
  [[110401, 120402], '/pagesLaw/dishonestExecutor/dishonestExecutor?id=i&pid=p'],
  [[110402], '/pagesLaw/restrictHighconsumption/restrictHighconsumption?id=i&pid=p&isCompany=1'],
  [[110403], '/pagesOperate/punishDetails/punishDetails?id=i'],
  [[110404, 120404], '/pagesLaw/executor/executor?id=i&pid=p'],
  [[110405], '/pagesOperate/taxArrearsDetilas/taxArrearsDetilas?id=i'],
  [[120301, 120403], '/pagesLaw/caseDetail/caseDetail?pid=p&referenceNo=n'],
  [[120501], '/pagesIntelle/appbrand/detail?id=i'],
  [[120502], '/pagesIntelle/patentdetail/detail?id=i'],
  [[120505], '/pagesBussiness/qualificateCertificate/qualificateCertificate?id=i'],
  [[100102, 100201, 100202, 110101, 110201, 110202, 120503, 120504, 120506, 129999], undefined],
])('clues of the types %j open %s, and nothing if their id or number is missing', (codes, address) => {
  for (const clueType of codes.map(String)) {
    expect(opened({ clueType, jumpParams })).toBe(address)
    // Covers the three ways in which a needed field can be absent: empty (`id`), null (`certNo`)
    // and missing (`projectId`, `associatedNo`). The `pid` alone must not open a page.
    expect(opened({ clueType, jumpParams: { pid: 'p', id: '', certNo: null } })).toBeUndefined()
  }
})

test.each([
  ['100205', '/pagesClues/shareholderChange/shareholderChange', {}],
  ['120201', '/pagesClues/shareholderChange/shareholderChange', {}],
  ['120401', '/pagesClues/businessStatusChange/businessStatusChange', { pid: 'p' }],
])('a clue of type %s opens %s, with the whole clue in the address', (clueType, path, more) => {
  // The name holds `&`, `#` and `%`, which would cut or garble the query if the address were built
  // without encoding.
  const clue = { clueType, jumpParams, relevanceObject: { entName: 'A&B#1 100%' } }
  const address = readAddress(opened(clue)!)
  expect([address.path, address.query]).toEqual([path, { ...more, key: JSON.stringify(clue) }])
})

test.each([
  ['his own', 'he', undefined, '2'],
  ['his own, with his id also as the related party', 'he', 'he', '2'],
  ['his own, related to one of his enterprises', 'he', 'firm', '2'],
  ['a restriction of one of his enterprises', 'firm', 'firm', '1'],
])(
  "a restriction on spending in a person's list of clues opens for the right party: %s",
  (_, pid, entPid, isCompany) => {
    // The last argument marks the list as that of the person `he`. For `pid` and `entPid` both
    // `firm`, `isOfPerson` finds no match with `he` and no difference between the two, so the
    // result is `isCompany` 1.
    const address = opened({ clueType: '110402', jumpParams: { id: 'i', pid }, relevanceObject: { entPid } }, 'he')
    expect(readAddress(address!).query).toEqual({ id: 'i', pid, isCompany })
  },
)

test("opening a tender stores the enterprise of its clue, which the tender's page needs", () => {
  // `jumpParams.pid` is `p` here, so the test also shows that `entPid` wins over it.
  opened({ clueType: '100301', jumpParams, relevanceObject: { entPid: 'bidder', entName: '云屿' } }, 'he')
  expect(store).toMatchObject({ vuex_pid: 'bidder', vuex_entName: '云屿' })
})
