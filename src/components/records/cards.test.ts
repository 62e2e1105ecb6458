// Some parts of the app show many kinds of records, with a table that has a card for each kind. The folder `cards` has a
// file for each table that is tested here, with the texts of its cards. They are made from a record whose text fields
// contain their own names. So the line "立案日期：filingDate" tells that the label "立案日期" shows the field `filingDate`.
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { bodyOf } from '@/components/monitoring/dynamicCards'
import { personCards } from '@/components/scan/personCards'
import type { ScanKind } from '@/components/scan/scanCards'
import { creditKinds } from '@/config/creditKinds'
import { allKinds, recordKinds } from '@/config/recordKinds'
import { postCard } from '@/routes/pagesCheckPersonnel/resume/components/postCards'
import { creditCard } from '@/routes/pagesJudicial/creditDigData/components/creditCards'
import { judicialCard } from '@/routes/pagesJudicial/judicialData/list/components/judicialCards'
import { relationKinds } from '@/routes/pagesLaw/relationshipDetail/relations'
import { searchCard } from '@/routes/pagesQuery/result/searchCards'
import type { Card } from './card'
import type { Figure } from './figure'

const fields = (names: string, valueOf: (name: string) => unknown) =>
  Object.fromEntries(names.split(' ').map(name => [name, valueOf(name)]))

/**
 * The fields that can't be a text, and three texts for the cards that are made from a copy of the record: a copy has only
 * the fields named here.
 */
const special = {
  ...fields('person partyName referenceNoList litigationTypeList partyTypeList', name => [name]),
  ...fields('searchAssociatedEntNames searchAssociatedEntNames2 searchAssociatedEntNames3', name => [name]),
  ...fields('associatedSubject associatedSubject2 associatedSubject3 applySubject', entName => [{ entName }]),
  ...fields('downStock riseStock addStockholder quitStockholder', invName => [{ invName }]),
  ...fields('nameKeyInfo sqrInfo', name => ({ name })),
  partiesEntityList: [{ partiesEpEntEntities: [{ entName: 'partiesEntityList' }] }],
  investmentBO: fields('entName amount insto legalPersonDesc regCap', name => name),
  litigationType: 2,
  status: 1,
  ...fields('caseName brief caseProcedure', name => name),
}

/** A record in which each field contains its own name, except for the fields in `special` and `others`. */
const record = (others?: object): Record<string, any> =>
  new Proxy({ ...special, ...others }, { get: (known, name) => Reflect.get(known, name) ?? name })

/** The texts of a card, or of a part of it. A fact becomes "label：value". */
function textsOf(part: unknown): string[] {
  if (typeof part === 'string') return part ? [part] : []
  if (!part || typeof part !== 'object') return []
  const { label, text, parties, title, ...others } = part as Partial<Figure & Card>
  if (label === undefined) return [title, ...Object.values({ ...others, tone: '' })].flatMap(textsOf)
  return [`${label}：${text || textsOf(parties?.groups).join(' ')}`]
}

/**
 * Compares the texts of all cards in a table with the kept file. Each card follows its key. If a key has several cards
 * with the same texts, the file has only one of them.
 */
function keep<Key>(table: string, keys: readonly Key[], cardsOf: (key: Key) => unknown[]) {
  test(`each label on the cards of ${table} shows the same field as before`, async () => {
    const cards = keys.flatMap(key => cardsOf(key).map(card => [key, ...textsOf(card)]))
    const texts = new Set(cards.filter(({ length }) => length > 1).map(card => `${card.join('\n')}\n`))
    const advice = 'If the new texts are right, accept them with "npm test -- src/components/records/cards -u"'
    await expect([...texts].join('\n'), advice).toMatchFileSnapshot(join(import.meta.dirname, 'cards', `${table}.txt`))
  })
}

/** More numbers than there are codes. A number that is no code has no card, or one without texts. */
const codes = Array.from({ length: 2000 }, (_, code) => code)
const searched = allKinds.filter(kind => recordKinds[kind].search !== undefined)
const days = { startDate: new Date(2024, 0, 1).getTime(), endDate: new Date(2024, 5, 1).getTime() }

// An event of an enterprise, then one of a person.
keep('dynamicCards', codes, riskType => [1, 2].map(isCompany => bodyOf(record({ riskType, isCompany, ...days }))))
keep('searchCards', searched, kind => [searchCard(record({ riskType: recordKinds[kind].search }))])
keep('judicialCards', allKinds, kind => [judicialCard(record({ type: recordKinds[kind].flow }))])
keep('creditCards', creditKinds, kind =>
  [1, 2].map(annoType => creditCard(record({ riskType: recordKinds[kind].search, annoType }))),
)
keep('postCards', codes, riskType => [postCard(riskType, record(), 'pid')])
keep('personCards', Object.keys(personCards) as ScanKind[], kind => [
  personCards[kind](record(), { kind: 'person', id: 'id' }),
])
keep('relations', Object.keys(relationKinds), type => {
  const { before, after, measure, form } = relationKinds[type]!
  return [[before, after, measure(record()), form(record({ enfObject: 1000 }), 'pid')]]
})
