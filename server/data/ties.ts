// The ties between persons and enterprises, and between persons. They are made from present and former posts and
// shares.
import { groupBy, once, remembered } from './dice.ts'
import { enterprises, notable, type Enterprise } from './enterprises.ts'
import type { Party } from './parties.ts'
import { formerPostsOf, isPerson, postsOf, type Person } from './people.ts'
import { handoverOf } from './registers/changes.ts'
import { formerSharesOf, sharesOf } from './shares.ts'

export const tieKinds = { representative: 1, shareholder: 2, post: 9 } as const
export type TieKind = (typeof tieKinds)[keyof typeof tieKinds]

/** One role of a person in an enterprise, and how long it lasted. The registers don't have every date. */
export interface Term {
  kind: TieKind
  /**
   * What the person is called in this role, such as "股东". One role can have several titles, such as "董事长" and "总经理".
   */
  titles: string[]
  percent?: number
  /** Subscribed capital in 10,000 yuan. */
  amount?: number
  from?: string
  to?: string
}

/** The posts and the share that a person has, or once had, in one enterprise. */
export interface Tie {
  person: Person
  enterprise: Enterprise
  past: boolean
  terms: Term[]
  kinds: TieKind[]
  /** All titles that the person has in the enterprise, such as "股东" and "董事". */
  positions: string[]
  percent?: number
}

type HeldTerm = Term & { holder: Party }

const { representative, shareholder, post } = tieKinds

function presentTerms(enterprise: Enterprise): HeldTerm[] {
  const posts = postsOf(enterprise)
  const from = formerPostsOf(enterprise).length ? handoverOf(enterprise) : enterprise.established
  return [
    { holder: posts[0].holder, kind: representative, titles: ['法定代表人'], from },
    ...posts.map(({ holder, positions }, index) => ({
      holder,
      kind: post,
      titles: positions,
      from: index % 3 === 2 ? undefined : from,
    })),
    ...sharesOf(enterprise).map(({ holder, percent, amount, date }) => ({
      holder,
      kind: shareholder,
      titles: ['股东'],
      percent,
      amount,
      from: date,
    })),
  ]
}

const formerTerms = (enterprise: Enterprise): HeldTerm[] => [
  ...formerPostsOf(enterprise).map(({ holder, positions }, index) => ({
    holder,
    kind: index ? post : representative,
    titles: positions,
    from: index ? undefined : enterprise.established,
    to: handoverOf(enterprise),
  })),
  ...formerSharesOf(enterprise).map(({ holder, percent, amount, date, left }) => ({
    holder,
    kind: shareholder,
    titles: ['股东'],
    percent,
    amount,
    from: date,
    to: left,
  })),
]

function tiesFrom(enterprise: Enterprise, past: boolean): Tie[] {
  const held = groupBy((past ? formerTerms : presentTerms)(enterprise), ({ holder }) => holder)
  return [...held].flatMap(([person, terms]) => {
    if (!isPerson(person)) return []
    const kinds = terms.map(({ kind }) => kind)
    const positions = terms.flatMap(({ titles }) => titles)
    return { person, enterprise, past, terms, kinds, positions, percent: terms.find(term => term.percent)?.percent }
  })
}

/** The ties of all persons to an enterprise, the present ones first. */
export const tiesAt = remembered((enterprise: Enterprise) => [
  ...tiesFrom(enterprise, false),
  ...tiesFrom(enterprise, true),
])

/** The ties of each person. Enterprises whose profile doesn't open come last, so that no list begins with them. */
const byPerson = once(() => {
  const { unknown, quota, headless, nameless } = notable()
  const failing = [unknown, quota, headless, nameless]
  const ordered = [...enterprises().filter(enterprise => !failing.includes(enterprise)), ...failing]
  return groupBy(ordered.flatMap(tiesAt), ({ person }) => person)
})

/** All ties of a person, present and past. */
export const allTiesOf = (person: Person) => byPerson().get(person) ?? []

/** The present or past ties of a person, one for each enterprise. With a `kind`, only ties of this kind. */
export const tiesOf = (person: Person, past = false, kind?: TieKind) =>
  allTiesOf(person).filter(tie => tie.past === past && (!kind || tie.kinds.includes(kind)))

export interface Partner {
  person: Person
  /** A pair of ties for each enterprise that the two persons have in common. */
  shared: [own: Tie, other: Tie][]
}

const partners = remembered((person: Person) => {
  const [present, former] = [new Map<Person, Partner>(), new Map<Person, Partner>()]
  for (const [enterprise, [own]] of groupBy(allTiesOf(person), tie => tie.enterprise)) {
    for (const [partner, [other]] of groupBy(tiesAt(enterprise), tie => tie.person)) {
      if (partner === person) continue
      const found = own.past || other.past ? former : present
      if (!found.has(partner)) found.set(partner, { person: partner, shared: [] })
      found.get(partner)!.shared.push([own, other])
    }
  }
  return [present, former].map(found => [...found.values()].sort((a, b) => b.shared.length - a.shared.length))
})

/**
 * The business partners of `person`: persons who have ties to the same enterprises. Whoever shares the most enterprises
 * with `person` comes first. Without `past`, an enterprise is only counted if both persons still have ties to it. With
 * `past`, an enterprise is only counted if `person` or the partner has left it.
 */
export const partnersOf = (person: Person, past = false) => partners(person)[+past]
