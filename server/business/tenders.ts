/*
 * Answers requests for the tenders of an enterprise: a filtered list, the counts for its menus,
 * and the page of one project. One sifter supplies both the rows and most of the counts. The menu
 * of types has two levels, so `typeBuckets` counts it from the sifter's rows instead. List rows
 * and the page build on the same `common` fields and add their own.
 */
import { about, type Answers } from '../answers.ts'
import { announcementOf, tenderRoles, tenders, type Tender } from '../data/business/tenders.ts'
import type { Enterprise } from '../data/enterprises.ts'
import { facet, pageOf } from '../lists.ts'
import { option, sifter, yearOption } from '../sifter.ts'
import { info } from './common.ts'

const { rows, buckets } = sifter<Tender>({
  rowsOf: tenders.of,
  menus: {
    // A tender without a role falls under no option of this menu.
    bidType: ({ role }) => (role ? option(String(role), tenderRoles[role]) : []),
    pubDate: ({ date }) => yearOption(date),
    province: ({ place }) => option(place?.provinceCode, place?.provinceName),
    // Both codes are given as options, so a tender can be found by its type as well as by its
    // subtype.
    type: ({ type, subType }) => [...option(type?.code), ...option(subType?.[0])],
  },
  textOf: ({ name, projectNo }) => [name, projectNo],
})

/**
 * The `type` of the request is replaced, so the chosen type doesn't decide these counts, while the
 * other filters still apply. A missing type or subtype gives empty texts rather than an error.
 */
const typeBuckets = (enterprise: Enterprise, asked: object) =>
  facet(
    rows(enterprise, { ...asked, type: '' }),
    ({ type }) => [type?.code ?? '', type?.name ?? ''],
    ({ subType = ['', ''] }) => [subType[0], subType[1]],
  )

/**
 * Without a type, `biddingType` stays undefined instead of holding an entry without a parent.
 */
const common = ({ id, projectId, name, type, subType, winners, amount, date }: Tender) => ({
  id,
  projectId,
  projectName: name,
  biddingType: type && [{ parentType: Number(type.code), parentName: type.name, subTypeName: subType?.[1] }],
  biddingWinningUnit: winners,
  biddingAmount: amount,
  pubDate: date,
})

const listRow = (tender: Tender) => ({
  ...common(tender),
  recruitUnitList: tender.buyer && [tender.buyer],
  identityArea: tender.place?.provinceName,
})

/**
 * The industry is that of the tender's owner, and it is filled in only if the tender has a name.
 */
const page = (tender: Tender) => ({
  ...common(tender),
  provinceName: tender.place?.provinceName,
  industry: tender.name && tender.owner.industry[1].name,
  projectNo: tender.projectNo,
  recruitUnit: tender.buyer,
  proxyUnit: tender.agents,
  content: announcementOf(tender),
})

export const tenderAnswers: Answers = {
  [`POST ${info}/selectBuddingList`]: about((enterprise, asked) => pageOf(rows(enterprise, asked), asked, listRow)),
  [`POST ${info}/selectBiddingStatList`]: about((enterprise, asked) =>
    Number(asked.selectType) === 4 ? typeBuckets(enterprise, asked) : buckets(enterprise, asked),
  ),
  [`POST ${info}/selectBiddingDetail`]: ({ projectId }) => {
    // The search needs no enterprise, just the project's id. An unknown id gives an empty array,
    // not a refusal.
    const tender = tenders.find(projectId)
    return { detailBos: tender ? [page(tender)] : [] }
  },
}
