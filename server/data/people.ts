import { ageOf } from './dates.ts'
import { Dice, groupBy, once, remembered } from './dice.ts'
import { companies, enterprises, notable, type Enterprise } from './enterprises.ts'
import { forms } from './forms.ts'
import { personName } from './names.ts'

export interface Person {
  number: number
  personId: string
  name: string
}

/** A post in an enterprise. Its holder is a person, or in a partnership another enterprise. */
export interface Post {
  holder: Person | Enterprise
  positions: string[]
}

export const isPerson = (holder: Person | Enterprise): holder is Person => 'personId' in holder

/** How many persons the sample has, not counting the managers of bank branches. */
const founderCount = 1500

const persons: Person[] = []

function person(number: number) {
  if (persons[number]) return persons[number]
  const dice = new Dice('person', number)
  return (persons[number] = {
    number,
    name: personName(dice),
    personId: dice.hex(26) + number.toString(16).padStart(6, '0'),
  })
}

/** All persons of the sample data, including one manager for each branch of the sample bank. */
export const everybody = once(() =>
  Array.from({ length: founderCount + enterprises().length - companies().length }, (_, number) => person(number)),
)

/** A random person. Low numbers are more frequent, so that a few persons have posts in many enterprises. */
export const anyPerson = (dice: Dice) => person(Math.floor(dice.next() ** 1.6 * founderCount))

export const managerOf = (branch: Enterprise) => person(founderCount + branch.number - companies().length)

export function personOf(personId: string): Person | undefined {
  const number = parseInt(personId?.slice(-6), 16)
  const known = number < founderCount + enterprises().length - companies().length ? person(number) : undefined
  return known?.personId === personId ? known : undefined
}

/** `count` different persons, none of whom is among `others`. */
export function anyPersons(dice: Dice, count: number, others: Post['holder'][] = []) {
  const chosen = new Set<Person>()
  while (chosen.size < count) {
    const person = anyPerson(dice)
    if (!others.includes(person)) chosen.add(person)
  }
  return [...chosen]
}

/** The founders of a company. They hold shares in it, and its most important posts. */
export const foundersOf = remembered((enterprise: Enterprise) => {
  const dice = new Dice('founders', enterprise.number)
  return anyPersons(dice, enterprise === notable().full ? 100 : dice.pick([1, 1, 2, 2, 3, 4]))
})

const board = [
  ['董事长', '总经理'],
  ['副董事长'],
  ['董事', '副总经理'],
  ['董事', '董事会秘书'],
  ['独立董事'],
  ['监事会主席'],
  ['监事'],
  ['职工监事'],
  ['财务负责人'],
  ['技术总监'],
]
const office = [['执行董事', '总经理'], ['监事'], ['财务负责人'], ['经理']]

/** The posts in an enterprise, that of the legal representative first. */
export const postsOf = remembered((enterprise: Enterprise): Post[] => {
  const { number, parent, form } = enterprise
  if (parent === notable().bank) return [{ holder: managerOf(enterprise), positions: ['负责人'] }]
  if (form === forms.household) return [{ holder: foundersOf(enterprise)[0], positions: ['经营者'] }]
  if (form === forms.partnership) return [{ holder: companies()[number - 1], positions: ['执行事务合伙人'] }]
  const dice = new Dice('posts', number)
  if (parent) return [{ holder: anyPerson(dice), positions: ['负责人'] }]
  const positions = form === forms.shares ? board : office.slice(0, dice.whole(2, 4))
  const holders = new Set([...foundersOf(enterprise).slice(0, positions.length), ...anyPersons(dice, positions.length)])
  return [...holders].slice(0, positions.length).map((holder, index) => ({ holder, positions: positions[index] }))
})

export const legalRepresentative = (enterprise: Enterprise) => postsOf(enterprise)[0].holder

/** The persons who ran a company before, latest first. None of them has a post or a share in it today. */
export const formerPostsOf = remembered((enterprise: Enterprise): (Post & { holder: Person })[] => {
  const dice = new Dice('former posts', enterprise.number)
  if (enterprise.parent || enterprise.form === forms.household || ageOf(enterprise) < 400) return []
  const present = [...foundersOf(enterprise), ...postsOf(enterprise).map(({ holder }) => holder)]
  return anyPersons(dice, enterprise === notable().full ? 14 : dice.whole(0, 3), present).map((holder, index) => ({
    holder,
    positions: index ? [dice.pick(['监事', '董事', '经理'])] : ['法定代表人'],
  }))
})

const posts = once(() =>
  groupBy(
    companies().flatMap(enterprise => postsOf(enterprise).map(post => ({ ...post, enterprise }))),
    ({ holder }) => holder,
  ),
)

export function postsHeldBy(holder: Person | Enterprise) {
  if (!isPerson(holder) || holder.number < founderCount) return posts().get(holder) ?? []
  const enterprise = enterprises()[companies().length + holder.number - founderCount]
  return postsOf(enterprise).map(post => ({ ...post, enterprise }))
}
