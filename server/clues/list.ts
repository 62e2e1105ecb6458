import { aboutParty, type Answers } from '../answers.ts'
import { cluesAround, type Clue } from '../data/clues/clues.ts'
import { relationNames, subTypeOf } from '../data/clues/related.ts'
import { isEnterprise } from '../data/parties.ts'
import { isAmong, matching, pageOf, type Filters } from '../lists.ts'
import { clueFacets, clueFilters, cluePaths, clueRow, valueOf } from './rows.ts'

const typeAmong = ({ relation }: Clue, subType: unknown) =>
  relation?.types.find(type => isAmong(subTypeOf(type), subType))

const filters: Filters<Clue> = {
  ...clueFilters,
  relevanceObjectType: ({ relation }, asked) => isAmong(relation ? 2 : 1, asked),
  relevanceEntSubType: typeAmong,
}

/** Of several relations the one that was asked for is named. */
function relevanceObject(clue: Clue, subType: unknown) {
  const { owner, relation } = clue
  if (!isEnterprise(owner)) return { displayName: '当前人员', entName: owner.name }
  return {
    displayName: relation ? relationNames[typeAmong(clue, subType) ?? relation.types[0]] : '当前企业',
    entName: owner.name,
    entPid: owner.pid,
    industryFirstCode: owner.industry[0].code,
    insto: relation?.percent,
  }
}

function listOf(clues: Clue[], asked: any) {
  const found = matching(clues, asked, filters)
  const row = (clue: Clue) => ({ ...clueRow(clue), relevanceObject: relevanceObject(clue, asked.relevanceEntSubType) })
  return {
    pageDate: pageOf(found, asked, row),
    totalAmount: valueOf(found),
    groupStatData: clueFacets(clues, asked, filters),
  }
}

export const clueListAnswers: Answers = {
  [`POST ${cluePaths}/selectEstateClueContentList`]: aboutParty((party, asked, { user }) => {
    const list = listOf(cluesAround(party), asked)
    if (list.pageDate.pageCurrent === 1) {
      user.clueVisits().delete(party)
      user.clueVisits().add(party)
    }
    return list
  }),
}
