// Settings for the list of property clues (records that hint at somebody's property): which clues the list shows, and
// whether the phone gets notifications about new clues. This sample server sends no notifications.
import type { Answers } from '../answers.ts'
import { clueTypes, estateTypeNames, estateTypeOf, flowNames, flowOf, type ClueCode } from '../data/clues/codes.ts'
import { relatedKinds } from '../data/clues/related.ts'
import { groupBy } from '../data/dice.ts'
import { changingSetting } from '../monitoring/settings.ts'
import { cluePaths } from './rows.ts'

/**
 * `Object.keys` returns strings, but the saved lists of unticked codes hold numbers, and
 * `includes` matches only values of the same type.
 */
const codes = Object.keys(clueTypes).map(Number) as ClueCode[]

/**
 * The user's settings keep only the codes that are off, so an empty list means that everything is
 * ticked. The tree of flow, estate type and clue type also contains the codes that are off, with
 * `selectedStatus` 0.
 */
function typeConfig(off: number[]) {
  const leaf = (code: ClueCode) => ({
    clueName: clueTypes[code][0],
    clueType: String(code),
    selectedStatus: Number(!off.includes(code)),
  })
  const estateTypes = (ofFlow: ClueCode[]) =>
    [...groupBy(ofFlow, estateTypeOf)].map(([type, own]) => ({
      clueName: estateTypeNames[type],
      subTypeBos: own.map(leaf),
    }))
  // A group counts as long as one of its codes is ticked. The key of the second count joins flow
  // and estate type, so an estate type with ticked codes in two flows counts twice.
  const ticked = codes.filter(code => !off.includes(code))
  return {
    estateClueFlowTypeCount: groupBy(ticked, flowOf).size,
    clueTypeCount: groupBy(ticked, code => `${flowOf(code)} ${estateTypeOf(code)}`).size,
    estateClueTypeCount: ticked.length,
    clueTypeBos: [...groupBy(codes, flowOf)].map(([flow, own]) => ({
      clueName: flowNames[flow],
      subTypeBos: estateTypes(own),
    })),
  }
}

const kindConfig = (off: number[]) => ({
  selectedRelateEntCount: relatedKinds.filter(({ id }) => !off.includes(id)).length,
  relateEntBo: [...groupBy(relatedKinds, ({ group }) => group)].map(([name, kinds]) => ({
    name,
    subBos: kinds.map(({ id, name }) => ({ id, name, selectedStatus: Number(!off.includes(id)) })),
  })),
})

export const clueSettingAnswers: Answers = {
  [`GET ${cluePaths}/selectUserMessageOpen`]: (_, { user }) => user.clueSettings.pushes,

  [`POST ${cluePaths}/updateMessageOpen`]: changingSetting(({ openStatus }, user) => {
    user.clueSettings.pushes = Number(openStatus) === 1
  }),

  [`GET ${cluePaths}/selectUserClueTypeConfig`]: (_, { user }) => typeConfig(user.clueSettings.typesOff),

  [`POST ${cluePaths}/updateUserClueTypeConfig`]: changingSetting(({ noSelectedClueType }, user) => {
    // The request replaces the whole list of unticked codes. Without the field, every code is
    // ticked again.
    user.clueSettings.typesOff = (noSelectedClueType ?? []).map(Number)
  }),

  [`GET ${cluePaths}/selectCustomRelateEntRuleConfig`]: (_, { user }) => kindConfig(user.clueSettings.kindsOff),

  [`POST ${cluePaths}/editCustomRelateEntRuleConfig`]: changingSetting(({ ids }, user) => {
    // As with the clue types, `ids` are the kinds to switch off, not the chosen ones.
    user.clueSettings.kindsOff = (ids ?? []).map(Number)
  }),
}
