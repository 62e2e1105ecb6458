import { formerNamesOf } from '../registers/changes.ts'
import { websiteOf } from '../profile/contacts.ts'
import { once } from '../dice.ts'
import { enterprises, type Enterprise } from '../enterprises.ts'
import { legalRepresentative, postsOf } from '../people.ts'
import { sharesOf } from '../shares.ts'
import { appsOf, englishNameOf, introductionOf, listingOf, patentsOf, trademarksOf } from '../business/works.ts'

export interface Texts {
  entName: string
  legalPerson: string
  address: string
  opScope: string
  websiteName?: string
  markNames?: string[]
  patentNames?: string[]
  entNameEn?: string
  historyName?: string[]
  invName?: string[]
  keyPersonnel?: string[]
  appName?: string
  introduction?: string
  stockName?: string
}

/** The texts by which the search finds an enterprise. The keys are fields of a search result. */
function textsOf(enterprise: Enterprise): Texts {
  const { name, address, scope, parent, brand } = enterprise
  const common = { entName: name, legalPerson: legalRepresentative(enterprise).name, address, opScope: scope }
  return parent
    ? common
    : {
        ...common,
        websiteName: websiteOf(enterprise) && `${brand}官网`,
        markNames: trademarksOf(enterprise),
        patentNames: patentsOf(enterprise),
        entNameEn: englishNameOf(enterprise),
        historyName: formerNamesOf(enterprise).map(({ historyName }) => historyName),
        // The search uses at most 120 shareholders of an enterprise, because one sample enterprise has 10,000.
        invName: sharesOf(enterprise)
          .slice(0, 120)
          .map(({ holder }) => holder.name),
        keyPersonnel: postsOf(enterprise).map(({ holder }) => holder.name),
        appName: appsOf(enterprise)[0],
        introduction: introductionOf(enterprise),
        stockName: listingOf(enterprise)?.stockName,
      }
}

/** Every enterprise with its texts. `all` joins them, so that the search can quickly rule out most enterprises. */
export const searchable = once(() =>
  enterprises().map(enterprise => {
    const texts = textsOf(enterprise)
    return { enterprise, texts, all: Object.values(texts).flat().join('\n').toLowerCase() }
  }),
)
