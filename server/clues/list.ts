/*
 * Answers with the property clues around an enterprise or person, or those of a group. Both lists
 * go through `listOf`, which filters, pages and sums them. The list of a party also records the
 * visit, which feeds the user's history.
 */
import { aboutParty, type Answers } from '../answers.ts'
import { cluesAround, groupClues, type Clue } from '../data/clues/clues.ts'
import { estateTypeOf } from '../data/clues/codes.ts'
import { relationNames, subTypeOf } from '../data/clues/related.ts'
import { isEnterprise } from '../data/parties.ts'
import { aboutGroup } from '../groups/rows.ts'
import { isAmong, matching, pageOf, type Filters } from '../lists.ts'
import { clueFacets, clueFilters, cluePaths, clueRow, flowStatsOf, valueOf } from './rows.ts'

/**
 * Returns the matching type itself, so it serves as a filter and also lets `relevanceObject` name
 * the relation that was asked for. A clue without a relation gives undefined.
 */
const typeAmong = ({ relation }: Clue, subType: unknown) =>
  relation?.types.find(type => isAmong(subTypeOf(type), subType))

const filters: Filters<Clue> = {
  ...clueFilters,
  // Membership of a group is checked before a relation: 3 is a member's clue, 2 a related party's
  // and 1 the party's own.
  relevanceObjectType: ({ relation, ofMember }, asked) => isAmong(ofMember ? 3 : relation ? 2 : 1, asked),
  relevanceEntSubType: typeAmong,
}

/**
 * Tells which enterprise or person a property clue is about. Example: on the page of a person, `displayName` is
 * "担任法定代表人" if the clue is about an enterprise whose legal representative is this person.
 */
function relevanceObject(clue: Clue, subType: unknown) {
  const { owner, relation, ofMember } = clue
  const own = ofMember ? '集团成员' : '当前企业'
  if (!isEnterprise(owner)) return { displayName: '当前人员', entName: owner.name }
  return {
    displayName: relation ? relationNames[typeAmong(clue, subType) ?? relation.types[0]] : own,
    entName: owner.name,
    entPid: owner.pid,
    industryFirstCode: owner.industry[0].code,
    insto: relation?.percent,
  }
}

/**
 * The filter options are computed from all clues, not from those found, so that options outside
 * the current choice can still be offered.
 */
function listOf(clues: Clue[], asked: any) {
  const found = matching(clues, asked, filters)
  const row = (clue: Clue) => ({ ...clueRow(clue), relevanceObject: relevanceObject(clue, asked.relevanceEntSubType) })
  return {
    pageDate: pageOf(found, asked, row),
    totalAmount: valueOf(found),
    groupStatData: clueFacets(clues, asked, filters),
  }
}

const groupList = aboutGroup((group, asked) => listOf(groupClues(group), asked))

const partyList = aboutParty((party, asked, { user }) => {
  const list = listOf(cluesAround(party), asked)
  if (list.pageDate.pageCurrent === 1) {
    // A set keeps a value's first position when it is added again. Deleting it first moves the
    // party to the end, which is the latest visit.
    user.clueVisits().delete(party)
    user.clueVisits().add(party)
  }
  return list
})

export const clueListAnswers: Answers = {
  [`POST ${cluePaths}/selectEstateClueContentList`]: (asked, caller) =>
    asked.groupId ? groupList(asked) : partyList(asked, caller),

  [`GET ${cluePaths}/selectClueGroupStatDataList`]: aboutGroup(group => flowStatsOf(groupClues(group), estateTypeOf)),
}
