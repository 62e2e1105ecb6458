/*
 * Answers how enterprises are held through others. Two lists show the enterprises that one
 * controls or holds indirectly, with menus to filter them, and two further requests return each
 * chain of shares behind a total. Both chain requests end in `chainOf`; they differ only in
 * whether the enterprise at the upper or the lower end is the one that the request is about.
 */
import { about, refused, type Answers } from '../answers.ts'
import { enterpriseOf, type Enterprise } from '../data/enterprises.ts'
import { controlledBy, heldIndirectlyBy, type FinalHolding } from '../data/registers/holdings.ts'
import { isPerson, legalRepresentative, type Person } from '../data/people.ts'
import { beneficiariesOf, benefitOf, pathsTo, percentOf, sharesOf, type Share } from '../data/shares.ts'
import { heldRow, enterpriseFacets, holdingFilters } from '../enterpriseRows.ts'
import { matching, pageOf } from '../lists.ts'

/**
 * One link of a chain. A person has an empty `pid`. The share is null for the enterprise at the
 * end, which holds nothing further in this chain: A with 60 in B and B with 50 in C give the
 * shares 60, 50 and null.
 */
const node = (holder: Person | Enterprise, invInsto: number | null) => ({
  pid: isPerson(holder) ? '' : holder.pid,
  invName: holder.name,
  invInsto,
})

/** A chain of shares from a shareholder down to the enterprise. Each node has its share in the next node. */
const linkOf = (path: Share[]) => ({
  linkInvInsto: percentOf(path),
  linkList: [...path.map(({ holder, percent }) => node(holder, percent)), node(path.at(-1)!.enterprise, null)],
})

/**
 * The total share together with the chains that lead to it, the largest first.
 */
const chainOf = (enterprise: Enterprise, holder: Person | Enterprise) => ({
  benefitShare: benefitOf(enterprise, holder),
  linkList: pathsTo(enterprise, holder)
    .map(linkOf)
    .sort((a, b) => b.linkInvInsto - a.linkInvInsto),
})

/**
 * Finds a holder by name, because persons are sent without a `pid`. Beneficiaries are searched
 * too, since they may hold their share only through other enterprises. If two have the same name,
 * the first one wins, and shareholders come before beneficiaries.
 */
const holderNamed = (enterprise: Enterprise, name: string) =>
  [
    ...sharesOf(enterprise).map(({ holder }) => holder),
    ...beneficiariesOf(enterprise).map(({ person }) => person),
  ].find(holder => holder.name === name)

const row = ({ enterprise, percent }: FinalHolding) => ({
  ...heldRow(enterprise),
  benefitShare: percent,
  legalPerson: legalRepresentative(enterprise).name,
  regCap: String(enterprise.capital),
  regCapCur: '万人民币',
})

/**
 * Makes the handlers for a list of enterprises that an enterprise owns in part, and for its filter menus. The options
 * of the industry menu are also sent with the list.
 */
const listAnswers = (name: string, holdings: (enterprise: Enterprise) => FinalHolding[]): Answers => ({
  [`POST /vqr/api/v1/business/${name}`]: about((enterprise, asked) => {
    // The menu is made from all holdings and not from the filtered ones, so its options and counts
    // stay the same while a filter is set.
    const all = holdings(enterprise)
    return {
      ...pageOf(matching(all, asked, holdingFilters), asked, row),
      groupItems: { industries: enterpriseFacets.industry(all) },
    }
  }),
  [`POST /vqr/api/v1/business/${name}Stat`]: about((enterprise, { selectType }) =>
    [enterpriseFacets.region, enterpriseFacets.industry][selectType - 1]?.(holdings(enterprise)),
  ),
})

export const chainAnswers: Answers = {
  ...listAnswers('controlEpList', controlledBy),
  ...listAnswers('indirectEpList', heldIndirectlyBy),

  'POST /vqr/api/v1/business/investLink': about((holder, { childPid }) => {
    // Here the request is about the holder, and `childPid` names the enterprise at the lower end.
    const enterprise = enterpriseOf(childPid)
    return enterprise ? chainOf(enterprise, holder) : refused('企业不存在')
  }),

  'POST /vqr/api/v1/business/shareholderLink': about((enterprise, { name }) => {
    // If nobody has this name, the handler returns undefined and no chain.
    const holder = holderNamed(enterprise, name)
    return holder && chainOf(enterprise, holder)
  }),
}
