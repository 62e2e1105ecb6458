import { ageOf, daysAgo, daysSince } from '../dates.ts'
import { Dice, remembered } from '../dice.ts'
import { notable, type Enterprise } from '../enterprises.ts'
import { forms } from '../forms.ts'
import { industryPaths } from '../industries.ts'
import { brand, personName, road } from '../names.ts'
import { formerPostsOf, legalRepresentative, postsOf } from '../people.ts'
import { placeName } from '../places.ts'
import { recordCount, records } from '../records.ts'
import { beneficiariesOf, controllersOf, sharesOf } from '../shares.ts'
import { special } from '../special.ts'

/** A change in the business register. `after` is HTML: a `<span>` colours the new value. */
export interface Change {
  type: number
  typeName: string
  date: string
  before: string
  after: string
}

export const withoutColour = (html: string) => html.replace(/^<span[^>]*>|<\/span>$/g, '')

interface Kind {
  type: number
  typeName: string
  /** The value that the register has today. */
  now: (enterprise: Enterprise) => string
  /** Makes up the earlier value, which a change replaced with `after`. */
  former: (dice: Dice, enterprise: Enterprise, after: string) => string
}

const people = (dice: Dice, count: number) => Array.from({ length: count }, () => personName(dice)).join('；')
const named = (rows: { holder: { name: string } }[]) => rows.map(({ holder }) => holder.name).join('；')
const owners = (rows: { person: { name: string } }[]) =>
  named(rows.slice(0, 3).map(({ person }) => ({ holder: person })))
const companyForms = [forms.limited, forms.shares, forms.foreign, forms.state].map(({ name }) => name)

// prettier-ignore
const kinds: Kind[] = [
  {
    type: 1,
    typeName: '法定代表人变更',
    now: enterprise => legalRepresentative(enterprise).name,
    former: (_, enterprise) => formerPostsOf(enterprise)[0].holder.name,
  },
  { type: 2, typeName: '高级管理人员备案', now: enterprise => named(postsOf(enterprise)), former: dice => people(dice, dice.whole(3, 9)) },
  { type: 4, typeName: '地址变更', now: ({ address }) => address, former: (dice, { place }) => `${placeName(place)}${road(dice.whole(0, 207))}${dice.whole(1, 900)}号` },
  { type: 5, typeName: '经营范围变更', now: ({ scope }) => scope, former: dice => dice.some(industryPaths, 8).map(([,, { scope, name }]) => scope || name).join('；') },
  // Enterprises without shareholders only have the kinds of change above this line.
  { type: 3, typeName: '名称变更', now: ({ name }) => name, former: (dice, { place, industry }) => `${place.short}${brand(dice).name}${industry[2].words[0] ?? ''}有限公司` },
  { type: 6, typeName: '注册资本变更', now: ({ capital }) => `${capital}万元人民币`, former: dice => `${dice.whole(1, 90) * 100}万元人民币` },
  { type: 7, typeName: '投资人变更', now: enterprise => named(sharesOf(enterprise).slice(0, 30)), former: dice => people(dice, dice.whole(1, 4)) },
  { type: 8, typeName: '企业类型变更', now: ({ form }) => form.name, former: (dice, _, after) => dice.pick(companyForms.filter(name => name !== after)) },
  { type: 9, typeName: '实际控制人变更', now: enterprise => owners(controllersOf(enterprise)), former: dice => people(dice, 1) },
  { type: 10, typeName: '最终受益人变更', now: enterprise => owners(beneficiariesOf(enterprise)), former: dice => people(dice, dice.whole(1, 3)) },
]

/** The latest changes of two special enterprises: one has a long text, the other a script that must not run. */
const latest: Record<string, Kind | undefined> = {
  [special.full.name]: { ...kinds[1], former: dice => people(dice, 40) },
  [special.script.name]: {
    ...kinds[3],
    former: () =>
      '包装印刷<script>window.changeScript = true</script><img src="x" onerror="window.changeScript = true">',
  },
}

/**
 * The changes of an enterprise, latest first. They are generated backwards from today's values: the `before` of a
 * change is the `after` of the next older change of the same type.
 */
export const changesOf = remembered((enterprise: Enterprise) => {
  const registered = sharesOf(enterprise).length ? kinds : kinds.slice(0, 4)
  const replaced = new Map<number, string>()
  /** Only one former legal representative is known, so the legal representative (type 1) can only have changed once. */
  const mayHaveChanged = ({ type }: Kind) => type !== 1 || (formerPostsOf(enterprise).length > 0 && !replaced.has(1))
  const gap = Math.min(97, daysSince(enterprise.established) / recordCount(enterprise, '变更记录'))
  return records(enterprise, '变更记录', (dice, number): Change => {
    const given = enterprise === notable().debtor ? kinds[number] : number === 0 && latest[enterprise.name]
    const { type, typeName, now, former } = given || dice.pick(registered.filter(mayHaveChanged))
    const after = replaced.get(type) ?? now(enterprise)
    const before = former(dice, enterprise, after)
    replaced.set(type, before)
    return {
      type,
      typeName,
      date: daysAgo((number + dice.next()) * gap),
      before,
      after: `<span style="color:#E0352B">${after}</span>`,
    }
  })
})

/**
 * The day on which an enterprise's former officers left. It is the day on which the legal representative changed, or a
 * random day if there was no such change.
 */
export const handoverOf = remembered((enterprise: Enterprise) => {
  const age = ageOf(enterprise)
  const days = new Dice('left', enterprise.number).whole(Math.min(300, age >> 1), Math.min(2000, age - 60))
  return changesOf(enterprise).find(({ type }) => type === 1)?.date ?? daysAgo(days)
})

/** An enterprise's former names, addresses and so on. They are the `before` values of its changes. */
export const formerValuesOf = (enterprise: Enterprise) =>
  [
    ['历史名称', 3],
    ['历史法定代表人', 1],
    ['历史注册资本', 6],
    ['历史地址', 4],
    ['历史经营范围', 5],
  ]
    .map(([title, type]) => ({ title, changes: changesOf(enterprise).filter(change => change.type === type) }))
    .filter(({ changes }) => changes.length)

/** The former names of an enterprise, latest first, three at most. */
export function formerNamesOf(enterprise: Enterprise) {
  if (enterprise.parent) return []
  const renamings = changesOf(enterprise).filter(({ type }) => type === 3)
  return renamings.slice(0, 3).map(({ before, date }, index) => ({
    historyName: before,
    startDate: renamings[index + 1]?.date ?? enterprise.established,
    endDate: date,
  }))
}
