/*
 * Checks for a series of lists with a search box that they return when the keyword is deleted.
 * Each case is an address, opened for the same enterprise in the storage.
 */
import { expect, test } from 'vitest'
import { notable } from '../server/data/enterprises'
import { inFront, openApp, rows } from './browser'

const { full } = notable()
const basic = '/pagesBasic/basicInfo/basicInfo'
const intellect = '/pagesIntelle/eltappsd/eltappsd'

test.each([
  ['investments', `${basic}?sel=3`],
  ['held enterprises', `${basic}?sel=10`],
  ['suspected relations', `${basic}?sel=12`],
  ['job postings', `${basic}?sel=14`],
  ['websites', `${intellect}?sel=6`],
  ['pledged patents', `${intellect}?sel=9`],
  ['patents', `${intellect}?sel=10`],
  ['trademarks', `${intellect}?sel=11`],
  ['apps', '/pagesIntelle/applist/applist?type=ios'],
])('deleting the keyword brings back the %s', async (_, address) => {
  const page = await openApp(address, {
    token: 'sample',
    lifeData: { vuex_pid: full.pid, vuex_entName: full.name },
  })
  const box = inFront(page).getByRole('searchbox')
  await rows(page).first().waitFor()
  await box.fill('没有这个词')
  await box.press('Enter')
  // The list has to be empty first, or the rows awaited below could be the old ones. Emptying the
  // box must be enough, without Enter.
  await expect.poll(() => rows(page).count()).toBe(0)
  await box.fill('')
  await rows(page).first().waitFor()
})
