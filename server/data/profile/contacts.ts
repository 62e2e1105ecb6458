/*
 * Invents the telephones, websites and e-mail addresses of enterprises, and finds who else uses a
 * given number or address. The generators seed `Dice` with the enterprise's number, so repeated
 * calls for one enterprise agree. The two reverse indexes rely on this: they are filled by running
 * the same generators over all enterprises, and lookups then filter out the enterprise that asks.
 */
import { Dice, groupBy, once } from '../dice.ts'
import { enterprises, notable, type Enterprise } from '../enterprises.ts'

export interface Telephone {
  number: string
  mobile: boolean
  /** Whether many enterprises have this number. Example: all branches of a bank have the number of its hotline. */
  shared: boolean
}

// Nobody can be reached by these made-up numbers: no real mobile number begins with 154, and no landline with 0.
const mobile = (dice: Dice): Telephone => ({ number: `154${dice.digits(8)}`, mobile: true, shared: false })
const landline = (dice: Dice, areaCode: string): Telephone => ({
  number: `${areaCode}-0${dice.digits(7)}`,
  mobile: false,
  shared: false,
})
/**
 * `shared` must come after the spread, or the `false` from `mobile` would win.
 */
const agents = Array.from({ length: 20 }, (_, number): Telephone => ({
  ...mobile(new Dice('agent', number)),
  shared: true,
}))
const hotline: Telephone = { number: '400-0009-500', mobile: false, shared: true }

/** The telephone numbers of an enterprise, the main one first. */
export function telephonesOf(enterprise: Enterprise): Telephone[] {
  const { bare, bank, full } = notable()
  if (enterprise === bare) return []
  const dice = new Dice('telephones', enterprise.number)
  const { areaCode } = enterprise.place
  if (enterprise === bank || enterprise.parent === bank) return [hotline, landline(dice, areaCode)]
  const count = enterprise === full ? 128 : dice.pick([0, 1, 1, 2, 3, 5])
  // The order of the draws decides the numbers, so an extra draw changes those that follow. About
  // 6 % come from the agents' pool, 0.94 × 0.6 = 56 % are mobiles of their own and the remaining
  // 38 % are landlines.
  return Array.from({ length: count }, () =>
    dice.chance(0.06) ? dice.pick(agents) : dice.chance(0.6) ? mobile(dice) : landline(dice, areaCode),
  )
}

const byTelephone = once(() =>
  groupBy(
    enterprises().flatMap(enterprise => telephonesOf(enterprise).map(({ number }) => ({ number, enterprise }))),
    ({ number }) => number,
  ),
)

/**
 * The set is needed because an enterprise can draw the same agent's number twice and is then in
 * the index twice. An unknown number gives an empty list.
 */
export const enterprisesAt = (number: string) => [
  ...new Set(
    byTelephone()
      .get(number)
      ?.map(({ enterprise }) => enterprise),
  ),
]

export const othersAt = (number: string, enterprise: Enterprise) =>
  enterprisesAt(number).filter(other => other !== enterprise)

// prettier-ignore
const mailboxes = ['hr', 'info', 'service', 'sales', 'office', 'finance', 'ir', 'legal', 'media', 'tech', 'admin', 'business', 'contact',
  'market', 'support', 'purchase', 'quality', 'training', 'brand', 'export', 'design', 'data', 'project', 'party', 'union']

export const websiteOf = (enterprise: Enterprise) =>
  enterprise.latin && (enterprise === notable().full || new Dice('website', enterprise.number).chance(0.5))
    ? `https://www.${enterprise.latin}.example.com`
    : ''

/** The e-mail addresses of an enterprise. Enterprises of one brand share them. */
export function emailsOf(enterprise: Enterprise) {
  const { full, bare } = notable()
  if (enterprise === bare || !enterprise.latin) return []
  const dice = new Dice('emails', enterprise.number)
  // Takes the first `count` names, so two enterprises with the same `latin` and the counts 1 and 2
  // share only the `hr` address.
  const count = enterprise === full ? mailboxes.length : dice.whole(0, 3)
  return mailboxes.slice(0, count).map(name => `${name}@${enterprise.latin}.example.com`)
}

const byEmail = once(() =>
  groupBy(
    enterprises().flatMap(enterprise => emailsOf(enterprise).map(email => ({ email, enterprise }))),
    ({ email }) => email,
  ),
)

const enterprisesWith = (email: string) =>
  byEmail()
    .get(email)
    ?.map(({ enterprise }) => enterprise) ?? []

export const othersWith = (email: string, enterprise: Enterprise) =>
  enterprisesWith(email).filter(other => other !== enterprise)
