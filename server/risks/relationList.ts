/*
 * Answers the request for the parties related to an enterprise, one row for each related party
 * with its relations folded into chips. The rows come from relationsOf, pass the keyword and type
 * filters that riskList builds, and are then cut to a page. The counts in the type menu are taken
 * from the same rows.
 */
import { aboutParty, type Answers } from '../answers.ts'
import { groupBy } from '../data/dice.ts'
import { notable } from '../data/enterprises.ts'
import { idOf, isEnterprise, isHuman, type Named } from '../data/parties.ts'
import { relationKinds, relationsOf, relationTypes, type Relation } from '../data/risks/riskRelations.ts'
import { pageOf } from '../lists.ts'
import { coded, riskList } from './riskList.ts'

type Related = ReturnType<typeof relationsOf>[number]

const related = riskList<Related, 'relationType'>({
  // A person as the listed party gets an empty list, since relations are looked up for enterprises
  // only.
  rowsOf: party => (isEnterprise(party) ? relationsOf(party) : []),
  menus: {
    // Relations of different kinds can share a type. The Set keeps each type once, so a party adds
    // 1 to the count of a type, however many of its relations have it.
    relationType: ({ relations }) =>
      coded(relationTypes, ...new Set(relations.map(({ kind }) => relationKinds[kind].type))),
  },
  textOf: ({ other }) => other.name.toLowerCase(),
})

/**
 * A party's logo. To test the app, one sample enterprise has a space as its logo, and another has a logo that can't be
 * loaded.
 */
function pictureOf(party: Named) {
  if (party === notable().debtor) return ' '
  if (party === notable().signs) return '/web/missing/logo.png'
  return isEnterprise(party) ? party.logo : ''
}

/**
 * A related person gets an empty riskPid, picture and industry code, and is told by name only.
 */
export const relatedParty = (other: Named) => ({
  riskPid: isHuman(other) ? '' : idOf(other),
  riskName: other.name,
  riskImageUrl: pictureOf(other),
  riskIndustryCode: isEnterprise(other) ? other.industry[0].code : '',
})

/**
 * Makes one chip per kind of relation. Three relations of one kind give one chip with
 * relationRiskNum 3, whose share and number of positions come from the first of them.
 */
export const chips = (relations: Relation[]) =>
  [...groupBy(relations, ({ kind }) => kind)].map(([kind, alike]) => ({
    relationType: relationKinds[kind].type,
    relationPartyType: kind,
    relationPartyTypeName: relationKinds[kind].name,
    relationRiskNum: alike.length,
    invInsto: alike[0].share?.percent ?? null,
    positionNum: alike[0].post?.positions.length ?? null,
  }))

/**
 * A relationType of "0" becomes 0 and then "", which sets no filter. The groups can take the
 * request unchanged, because buckets blanks the field of its own menu.
 */
export const relationListAnswers: Answers = {
  'POST /vqr/api/v1/datalist/getRelationRiskList': aboutParty((party, asked) => ({
    // The type 0 means all relations.
    ...pageOf(
      related.rows(party, { ...asked, relationType: Number(asked.relationType) || '' }),
      asked,
      ({ other, relations }) => ({
        pid: idOf(party),
        ...relatedParty(other),
        relationTypeNumList: chips(relations),
      }),
    ),
    groupItems: related.groups({ relationType: 'relationType' }, party, asked),
  })),
}
