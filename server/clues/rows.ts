// What all lists of clues share: a row, the filters and the three menus.
import type { Clue } from '../data/clues/clues.ts'
import { clueTypes, estateTypeNames, estateTypeOf, flowNames, flowOf } from '../data/clues/codes.ts'
import { sumOf } from '../data/dice.ts'
import { idOf } from '../data/parties.ts'
import { facet, isAmong, matching, type Filters } from '../lists.ts'

export const cluePaths = '/vqr/estate/clue'

/** A clue without the party that it belongs to, which each list names in its own way. */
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

/** Flows, types of property and types of clue, each counted without its own filter. */
export const clueFacets = <Row extends Clue>(clues: Row[], asked: object, filters: Filters<Row> = clueFilters) =>
  Object.entries(menus).map(([field, level]) =>
    facet(matching(clues, { ...asked, [field]: '' }, filters), level).map(bucket => ({
      ...bucket,
      statisticCommonType: bucket.statisticValue,
    })),
  )

/** In 10,000 yuan. */
export const valueOf = (clues: Clue[]) => Math.round(sumOf(clues, ({ amount }) => amount) * 100) / 100
