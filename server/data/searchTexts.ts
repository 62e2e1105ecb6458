import { websiteOf } from './contacts.ts'
import { once } from './dice.ts'
import { enterprises, type Enterprise } from './enterprises.ts'
import { legalRepresentative, postsOf } from './people.ts'
import { sharesOf } from './shares.ts'
import { formerNamesOf } from './tags.ts'
import { appsOf, englishNameOf, introductionOf, listingOf, patentsOf, trademarksOf } from './works.ts'

/** What a word is looked for in, by the names of the fields in a row of the results. */
const textsOf = (enterprise: Enterprise) => ({
  entName: enterprise.name,
  legalPerson: legalRepresentative(enterprise).name,
  address: enterprise.address,
  websiteName: websiteOf(enterprise) && `${enterprise.brand}官网`,
  markNames: trademarksOf(enterprise),
  patentNames: patentsOf(enterprise),
  entNameEn: englishNameOf(enterprise),
  historyName: formerNamesOf(enterprise).map(({ historyName }) => historyName),
  // the bank has 10,000 shareholders
  invName: sharesOf(enterprise).slice(0, 120).map(({ holder }) => holder.name),
  keyPersonnel: postsOf(enterprise).map(({ holder }) => holder.name),
  appName: appsOf(enterprise)[0] ?? '',
  opScope: enterprise.scope,
  introduction: introductionOf(enterprise),
  stockName: listingOf(enterprise)?.stockName ?? '',
})

export type Texts = ReturnType<typeof textsOf>

/** Every enterprise with its texts, and with all of them in one for a quick first look. */
export const searchable = once(() => enterprises().map(enterprise => {
  const texts = textsOf(enterprise)
  return { enterprise, texts, all: Object.values(texts).flat().join('\n').toLowerCase() }
}))
