// Functions that the services for property clues share. For example, `clueRow` makes the row of a clue for every list.
import { cluesAround, type Clue } from '../data/clues/clues.ts'
import { clueTypes, estateTypeNames, estateTypeOf, flowNames, flowOf, type ClueCode } from '../data/clues/codes.ts'
import { relationsOf } from '../data/clues/related.ts'
import { groupBy, sumOf } from '../data/dice.ts'
import { twoDecimals } from '../data/numbers.ts'
import { idOf, isEnterprise, type Party } from '../data/parties.ts'
import { industryCodeOf, photoOf } from '../data/persons/portrait.ts'
import { facet, isAmong, matching, type Filters } from '../lists.ts'

export const cluePaths = '/vqr/estate/clue'

/** The fields that a property clue has in every list. Each list adds the clue's party under its own field names. */
export function clueRow({ id, code, date, owner, tell }: Clue) {
  const { content, jump, detailData } = tell()
  const [clueName, clueParse] = clueTypes[code]
  return {
    id,
    clueType: String(code),
    clueName,
    clueParse,
    pubDate: date,
    estateTypeName: estateTypeNames[estateTypeOf(code)],
    estateFlowType: flowOf(code),
    clueContentObj: typeof content === 'string' ? content : JSON.stringify(content),
    jumpParams: { ...jump, pid: idOf(owner) },
    detailData,
  }
}

export const clueFilters: Filters<Clue> = {
  estateFlowType: ({ code }, asked) => isAmong(flowOf(code), asked),
  estateType: ({ code }, asked) => isAmong(estateTypeOf(code), asked),
  clueType: ({ code }, asked) => isAmong(code, asked),
  startTime: ({ date }, day) => date >= day,
  endTime: ({ date }, day) => date <= day,
}

const menus: Record<string, (clue: Clue) => [value: string, name: string]> = {
  estateFlowType: ({ code }) => [String(flowOf(code)), flowNames[flowOf(code)]],
  estateType: ({ code }) => [estateTypeOf(code), estateTypeNames[estateTypeOf(code)]],
  clueType: ({ code }) => [String(code), clueTypes[code][0]],
}

/**
 * The options of the three menus that filter clues, each option with its number of clues. If the user chooses an
 * option, the other options in the same menu keep their counts.
 */
export const clueFacets = <Row extends Clue>(clues: Row[], asked: object, filters: Filters<Row> = clueFilters) =>
  Object.entries(menus).map(([field, level]) =>
    facet(matching(clues, { ...asked, [field]: '' }, filters), level).map(bucket => ({
      ...bucket,
      statisticCommonType: bucket.statisticValue,
    })),
  )

/** The total value of the property that the clues point to, in 10,000 yuan. */
export const valueOf = (clues: Clue[]) => twoDecimals(sumOf(clues, ({ amount }) => amount))

/**
 * The number and the value of the clues for each direction in which property flows: in, out or unknown. `typeOf`
 * returns the type for a clue's code, and `typeCount` is the number of different types.
 */
export const flowStatsOf = (all: Clue[], typeOf: (code: ClueCode) => unknown) =>
  [...groupBy(all, ({ code }) => flowOf(code))]
    .sort(([a], [b]) => a - b)
    .map(([flowType, clues]) => ({
      flowType,
      count: clues.length,
      typeCount: new Set(clues.map(({ code }) => typeOf(code))).size,
      totalAmount: valueOf(clues),
    }))

export const logoOf = (party: Party) => (isEnterprise(party) ? party.logo : photoOf(party))

export const industryLetterOf = (party: Party) => (isEnterprise(party) ? party.industry[0].code : industryCodeOf(party))

/** The number and the total value of the clues on a party's page. Each service sends them under other field names. */
export const sumsOf = (party: Party) => ({ count: cluesAround(party).length, value: valueOf(cluesAround(party)) })

/** The fields of a party that have the same names in all lists. */
export const partyRow = (party: Party) => ({
  pid: idOf(party),
  entName: party.name,
  industryFirstCode: industryLetterOf(party),
  estateRelateEntCount: relationsOf(party).length,
  clueStat: flowStatsOf(cluesAround(party), code => code),
})
