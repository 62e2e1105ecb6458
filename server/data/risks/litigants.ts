// The parties of a court case, and who may be picked as a party.
import { ageOf } from '../dates.ts'
import { once, type Dice } from '../dice.ts'
import { companies, notable, type Enterprise } from '../enterprises.ts'
import { brand, personName } from '../names.ts'
import { representativeOf, type Named, type Stranger } from '../parties.ts'
import { anyPerson } from '../people.ts'
import type { Place } from '../places.ts'
import type { Field } from './courts.ts'
import type { Plot } from './plots.ts'

/** Enterprises without an id or a profile. They aren't picked for the records of others, as no link could open them. */
const hidden = once(() => {
  const { nameless, quota, unknown, headless } = notable()
  return new Set([nameless, quota, unknown, headless])
})

/**
 * Whether an enterprise may be picked for a record of another enterprise. The record is `days` old, so the enterprise
 * must be at least as old. The bank and `notable().bare` are never picked, as their numbers of records are fixed.
 */
export const mayBeDrawnIn = (enterprise: Enterprise, days: number) =>
  !hidden().has(enterprise) &&
  enterprise !== notable().bank &&
  enterprise !== notable().bare &&
  ageOf(enterprise) >= days

/** Whether this is the person whose profile must stay empty, without a single record. */
export const isBlameless = ({ name }: Named) => name === '江永军'

const strangePerson = (dice: Dice): Stranger => ({ name: personName(dice), isCompany: 2 })
const strangeFirm = (dice: Dice, { short }: Place): Stranger => ({
  name: `${short}${brand(dice).name}${dice.pick(['商贸经营部', '建材批发部', '货运服务部', '五金加工厂'])}`,
  isCompany: 1,
})

export interface Sides {
  plaintiffs: Named[]
  defendants: Named[]
  /** Third parties. */
  others: Named[]
}

interface Setting {
  owner: Enterprise
  plot: Plot
  field: Field
  place: Place
  days: number
}

function anyOpponent({ owner, plot, field, place, days }: Setting, dice: Dice): Named {
  const asPerson = field === 'labour' || (field !== 'competition' && field !== 'bankruptcy' && dice.chance(0.3))
  const hasPage = plot.opponent !== 'stranger' && !hidden().has(owner) && dice.chance(0.75)
  if (asPerson) {
    const person = anyPerson(dice)
    return hasPage && !isBlameless(person) && person !== representativeOf(owner) ? person : strangePerson(dice)
  }
  const company = dice.pick(companies())
  const fits =
    company !== owner && mayBeDrawnIn(company, days) && !(field === 'bankruptcy' && company === notable().full)
  return hasPage && fits ? company : strangeFirm(dice, place)
}

export function sidesOf(setting: Setting, dice: Dice): Sides {
  const { owner, plot, field, place } = setting
  const authority = (office: string): Stranger[] => [{ name: `${place.short}市${office}`, isCompany: 1 }]
  if (field === 'criminal') return { plaintiffs: authority('人民检察院'), defendants: [owner], others: [] }
  if (field === 'administrative') return { plaintiffs: [owner], defendants: authority('市场监督管理局'), others: [] }

  const sues = plot.sues ?? (field !== 'labour' && dice.chance(0.45))
  const joint = plot.joint ?? (!plot.enforced && field === 'contract' && !hidden().has(owner) && dice.chance(0.1))
  const representative = joint ? representativeOf(owner) : undefined
  const own = representative ? [owner, representative] : [owner]

  const isCrowd = plot.crowd ?? (field !== 'bankruptcy' && dice.chance(0.02))
  const count = isCrowd ? dice.whole(8, 12) : dice.pick([1, 1, 1, 1, 1, 2])
  const opponents = new Set<Named>(typeof plot.opponent === 'object' ? [plot.opponent] : [])
  while (opponents.size < count) opponents.add(anyOpponent(setting, dice))
  const third = dice.chance(0.06) && anyOpponent(setting, dice)
  const others = third && !opponents.has(third) ? [third] : []
  return sues
    ? { plaintiffs: own, defendants: [...opponents], others }
    : { plaintiffs: [...opponents], defendants: own, others }
}
