/*
 * Checks which page address an item of a risk scan gets, and when it gets none. Each address is
 * built by `scanItemUrl` and parsed again by `readAddress`, so the tests compare decoded values
 * and don't depend on how the address is escaped.
 */
import { expect, test } from 'vitest'
import { readAddress } from '@/kit/address'
import { scanItemUrl } from './openScanItem'

/**
 * The name contains characters with a meaning in addresses, so a value that isn't escaped would
 * come back changed.
 */
const firm = { pid: 'p1', entName: 'A&B#1 100%' }
const person = { person: true, pid: 'h1', entName: '万文琪', FirstCode: '' }
/**
 * `person` is missing here because it only chooses the folder of the page. The empty `FirstCode`
 * stays in the address.
 */
const personQuery = { pid: 'h1', entName: '万文琪', FirstCode: '' }
const ofPersons = '/pagesCheckPersonnel/pagesRiskScan'

// prettier-ignore
test.each<[string, Parameters<typeof scanItemUrl>, string, object]>([
  ['the address keeps highlight tags and special characters', [{ riskType: '1203', riskLevel: 2, riskItem: '<em>a&b=?</em>' }, firm], '/pagesScan/changeList/administrativePenalty', { ...firm, riskType: '1203', riskLevel: '2', riskScanningItem: '<em>a&b=?</em>' }],
  ['the address for cases has no risk type', [{ riskType: 10001, riskItem: '' }, firm, { type: 2 }], '/pagesScan/changeList/judicialCases', { ...firm, riskScanningItem: '', type: '2' }],
  ['the text null is sent as "null"', [{ riskType: 1105, riskItem: null }, firm], '/pagesScan/changeDetail/ultimateBeneChange', { ...firm, riskType: '1105', riskScanningItem: 'null' }],
  ['a missing text is left out of the address', [{ riskType: 1313 }, firm], '/pagesScan/changeDetail/ultimateBeneChange', { ...firm, riskType: '1313' }],
  ["a person's changes of investment have a page", [{ riskType: '1108' }, person], `${ofPersons}/changeDetail/externalInvestChange`, { ...personQuery, riskType: '1108' }],
  ["an enterprise's changes of investment have a page only with `investments`", [{ riskType: 1108 }, firm, { investments: true }], '/pagesScan/changeDetail/externalInvestChange', { ...firm, riskType: '1108' }],
  ['the code of the group decides which page opens', [{ riskType: 1106 }, person, { code: 1101 }], `${ofPersons}/changeDetail/legalRepresentatChange`, { ...personQuery, riskType: '1106' }],
])('%s', (_, target, path, query) => {
  // Numbers come back as text, so a `riskLevel` of 2 is expected as "2".
  const address = readAddress(scanItemUrl(...target)!)
  expect([address.path, address.query]).toEqual([path, query])
})

// 1103 and 1309 have no page, 1108 needs a person or `investments`, and null becomes the code 0,
// which is unknown. 1005 has a page, but its subject has no `pid`.
test.each([
  [1103, person],
  [1108, firm],
  [1309, firm],
  [null, firm],
  [1005, { entName: '佚名' }],
])('risk type %s opens nothing for %o', (riskType, subject) => {
  expect(scanItemUrl({ riskType }, subject)).toBeUndefined()
})
