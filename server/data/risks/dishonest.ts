// The enterprises on the list of dishonest debtors.
import { groupBy, once } from '../dice.ts'
import { notable, type Enterprise } from '../enterprises.ts'
import { isEnterprise } from '../parties.ts'
import { formerNamesOf } from '../registers/changes.ts'
import { allOf } from './riskRecords.ts'

/** Every dishonest enterprise with its current records. The enterprise with the newest record comes first. */
export const dishonestDebtors = once(() => {
  const current = allOf('dishonestExecutor').filter(record => !record.past && isEnterprise(record.case.debtor!))
  return groupBy(current, record => record.case.debtor as Enterprise)
})

/**
 * The ten dishonest debtors that the search suggests: first `notable().debtor` and an enterprise with two former names,
 * then the enterprises with the most records.
 */
export const hotDebtors = once(() => {
  const { bank, debtor } = notable()
  const ranked = [...dishonestDebtors()]
    .sort(([, a], [, b]) => b.length - a.length)
    .map(([enterprise]) => enterprise)
    .filter(enterprise => enterprise.pid && !enterprise.parent && enterprise !== bank)
  const renamed = ranked.find(enterprise => formerNamesOf(enterprise).length === 2)!
  return [...new Set([debtor, renamed, ...ranked])].slice(0, 10)
})
