// The relations between an enterprise and one other party, such as lawsuits, shares and trade.
import { about, type Answers } from '../answers.ts'
import { dealRow } from '../business/trade.ts'
import { groupBy } from '../data/dice.ts'
import type { Enterprise } from '../data/enterprises.ts'
import { isEnterprise, type Party } from '../data/parties.ts'
import type { RiskRecord, SampleKind } from '../data/risks/riskRecords.ts'
import { relationKinds, relationsOf, relationTypes, type Relation } from '../data/risks/riskRelations.ts'
import { matching, pageOf, type Filters } from '../lists.ts'
import { chips, relatedParty } from './relationList.ts'
import { caseRow, listRow } from './riskRows.ts'

type Related = ReturnType<typeof relationsOf>[number]

export function pairHeader(one: Enterprise, other: Related['other']) {
  // The image is taken out of the related party because the header has it under another name. What
  // remains is spread after the fields of the enterprise and would replace any with the same name.
  const { riskImageUrl, ...second } = relatedParty(other)
  return {
    pid: one.pid,
    entName: one.name,
    entImgUrl: one.logo,
    entIndustryCode: one.industry[0].code,
    ...second,
    riskImgUrl: riskImageUrl,
  }
}

const holderOf = (holder: Party) => ({ entName: holder.name, pid: isEnterprise(holder) ? holder.pid : '' })

/** The row of a relation. Its fields depend on what the relation is based on, such as a case, a deal or a share. */
function rowOf({ case: suit, record, share, post, deal, other }: Relation, enterprise: Enterprise) {
  // The first basis found decides the row, in the order case, record, deal, post, share. A
  // relation with none of them gives undefined.
  if (suit) return caseRow(suit, enterprise)
  if (record) return listRow(record as RiskRecord<SampleKind>)
  // Deals exist between enterprises, which the cast of `other` takes for granted.
  if (deal) return { ...dealRow(other as Enterprise, deal), linkTypeName: deal.source, affiliatedName: deal.affiliated }
  // The post is shown at the enterprise that was asked about, whichever person holds it.
  if (post) return { ...holderOf(enterprise), name: post.holder.name, positionCn: post.positions.join('、') }
  // Holder and enterprise are read from the share itself, so the row shows who owns whom
  // correctly, regardless of which of the two was asked about.
  return (
    share && {
      ...holderOf(share.holder),
      invName: share.enterprise.name,
      invPid: share.enterprise.pid,
      invInsto: share.percent,
      investDate: share.date,
    }
  )
}

const typeOf = ({ kind }: Relation) => relationKinds[kind].type

const filters: Filters<Relation> = {
  // The request may send the type as a text, so it is converted: `'3'` and 3 choose the same
  // relations.
  relationType: (relation, type) => typeOf(relation) === Number(type),
  relationPartyType: ({ kind }, asked) => kind === Number(asked),
}

/**
 * Makes a handler that passes the relations between an enterprise (`pid`) and another party (`riskPid`) to `answer`. If
 * the two have no relations, the server answers null.
 */
const aboutRelated = (answer: (related: Related, enterprise: Enterprise, asked: any) => unknown) =>
  about((enterprise, asked) => {
    // The other party is found by the `riskPid` that `relatedParty` gives it, the same value that
    // the client received, and not by its own id.
    const related = relationsOf(enterprise).find(({ other }) => relatedParty(other).riskPid === (asked.riskPid ?? ''))
    return related && answer(related, enterprise, asked)
  })

/**
 * The groups are sorted by type number, so their order doesn't depend on which relation comes
 * first.
 */
const byType = (relations: Relation[]) => [...groupBy(relations, typeOf)].sort(([a], [b]) => a - b)

export const relationDetailAnswers: Answers = {
  'GET /vqr/api/v1/datalist/getRelationRiskEntInfo': aboutRelated(({ other, relations }, enterprise) => ({
    ...pairHeader(enterprise, other),
    relationRiskNum: relations.length,
  })),

  'POST /vqr/api/v1/datalist/getRelationRiskTypeAll': aboutRelated(({ relations }) =>
    byType(relations).map(([relationType]) => ({ relationType, relationTypeName: relationTypes[relationType] })),
  ),

  'POST /vqr/api/v1/datalist/getRelationRiskDetailAllList': aboutRelated(({ other, relations }, enterprise, asked) => {
    const { riskName, riskPid } = relatedParty(other)
    // The empty request keeps the page number and size of the outer request away from these inner
    // lists. Taking the unfiltered relations does no harm, because both filters keep or drop a
    // kind as a whole.
    const firstRows = (ofKind: number) =>
      pageOf(
        relations.filter(({ kind }) => kind === ofKind),
        {},
        relation => rowOf(relation, enterprise),
      )
    // Filtering comes before grouping, so a type without matches disappears and `relationTypeNum`
    // counts what was asked for. Each chip then gets the first rows of its own kind.
    return byType(matching(relations, asked, filters)).map(([type, alike]) => ({
      relationTypeName: relationTypes[type],
      relationTypeNum: alike.length,
      relationTypeList: chips(alike).map(chip => ({
        ...chip,
        riskName,
        riskPid,
        relationSonType: chip.relationPartyType,
        relationPartyTypeList: firstRows(chip.relationPartyType),
      })),
    }))
  }),

  'POST /vqr/api/v1/datalist/getRelationRiskDetailList': aboutRelated(({ relations }, enterprise, asked) =>
    pageOf(matching(relations, asked, filters), asked, relation => rowOf(relation, enterprise)),
  ),
}
