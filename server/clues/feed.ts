// Two lists of property clues: clues about the enterprises and persons that the user monitors, and clues that the user
// has bookmarked ("收藏" in the app).
import type { Account } from '../account/accounts.ts'
import { refused, type Answers } from '../answers.ts'
import { clueOf, cluesOf, type Clue } from '../data/clues/clues.ts'
import { flowNames, flowOf } from '../data/clues/codes.ts'
import { kindOf, relationNames, relationTo } from '../data/clues/related.ts'
import { newestFirst } from '../data/clues/views.ts'
import { watchSources } from '../data/clues/watches.ts'
import { isEnterprise, type Party } from '../data/parties.ts'
import { isAmong, matching, pageOf, type Filters } from '../lists.ts'
import { clueFacets, clueFilters, cluePaths, clueRow, industryLetterOf, logoOf, valueOf } from './rows.ts'
import { watchedBy, type WatchEntry } from './watching.ts'

/**
 * A clue to the property of a monitored enterprise or person. Example: the user monitors a company and, together with
 * it, a subsidiary. In the clues of both, `main` is the company.
 */
type FeedClue = Clue & Pick<WatchEntry, 'main' | 'relateType'>

/**
 * Keeps one entry for each enterprise or person. If the user monitors a company directly, and also as a subsidiary of
 * another company, the entry for the direct monitoring is kept.
 */
function byParty(entries: WatchEntry[]) {
  const found = new Map<Party, WatchEntry>()
  for (const entry of entries) if (entry.party === entry.main || !found.has(entry.party)) found.set(entry.party, entry)
  return found
}

function feedOf(user: Account): FeedClue[] {
  const { typesOff, kindsOff } = user.clueSettings
  function counts({ main, party, source }: WatchEntry) {
    const relation = source === watchSources.recommended && relationTo(main, party)
    const kind = relation && kindOf(relation)
    return !kind || !kindsOff.includes(kind.id)
  }
  return [...byParty(watchedBy(user).filter(counts)).values()]
    .flatMap(({ main, party, relateType }) => cluesOf(party).map(clue => ({ ...clue, main, relateType })))
    .filter(({ code }) => !typesOff.includes(code))
}

/** The property clues that the user has collected, even if the user no longer monitors the enterprise or person. */
function collectedBy(user: Account): FeedClue[] {
  const entries = byParty(watchedBy(user))
  return [...user.collectedClues()].map(clue => {
    const { main = clue.owner, relateType = 0 } = entries.get(clue.owner) ?? {}
    return { ...clue, main, relateType }
  })
}

const filters: Filters<FeedClue> = {
  ...clueFilters,
  relevanceObjectType: ({ owner, main }, asked) => isAmong(owner === main ? 1 : 2, asked),
}

/** A person's `pid` is left empty, because the app opens the page of an enterprise with it. */
const infoOf = (party: Party) => ({ pid: isEnterprise(party) ? party.pid : '', entName: party.name })

const rowOf = (clue: FeedClue, user: Account) => ({
  ...clueRow(clue),
  collectStatus: Number(user.collectedClues().has(clueOf(clue.id)!)),
  mainEntInfo: { ...infoOf(clue.main), imgUrl: logoOf(clue.main) },
  refEntInfo: infoOf(clue.owner),
  refEntTypeName: relationNames[clue.relateType] ?? null,
  industryFirstCode: industryLetterOf(clue.main),
  estateFlowTypeName: flowNames[flowOf(clue.code)],
})

export const clueFeedAnswers: Answers = {
  [`POST ${cluePaths}/selectEstateClueMonitoringContentData`](asked, { user }) {
    const clues = newestFirst(Number(asked.queryListType) === 2 ? collectedBy(user) : feedOf(user))
    const found = matching(clues, asked, filters)
    return {
      pageDate: pageOf(found, asked, clue => rowOf(clue, user)),
      totalAmount: valueOf(found),
      groupStatData: clueFacets(clues, asked, filters),
    }
  },

  [`POST ${cluePaths}/estateCollect`]({ uniId, collectStatus }, { user }) {
    const clue = clueOf(uniId)
    if (!clue) return refused('线索不存在')
    if (Number(collectStatus)) user.collectedClues().delete(clue)
    else user.collectedClues().add(clue)
  },
}
