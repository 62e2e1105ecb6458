/*
 * Answers requests about the bonds of an enterprise. `listAnswers` makes the list and the counts
 * of its filter menus from one description, so that both rest on the same rows. The handlers for a
 * single bond go through `aboutBond` and need no `pid`; the news belongs to the enterprise and
 * goes through `about`.
 */
import { about, type Answers } from '../answers.ts'
import { announcementsOf, bondFactsOf, bonds, earlierRatingsOf, ratingOf, type Bond } from '../data/business/bonds.ts'
import { newsOf } from '../data/business/news.ts'
import { pageOf } from '../lists.ts'
import { listAnswers, option } from '../sifter.ts'
import { info, withId } from './common.ts'

/**
 * Requests name the bond by `id` or by `bondId`; `id` comes first. An unknown bond gives
 * undefined, so the client gets empty data and not a refusal.
 */
const aboutBond = (answer: (bond: Bond, asked: any) => unknown) => (asked: any) => {
  const bond = bonds.find(asked.id ?? asked.bondId)
  return bond && answer(bond, asked)
}

export const bondAnswers: Answers = {
  ...listAnswers(info, {
    paths: ['selectBondList', 'selectBondStatList'],
    rowsOf: bonds.of,
    menus: {
      bondType: ({ type }) => option(type?.code, type?.name),
      // A bond without a type is in neither group, so the two counts can add up to less than the
      // list.
      endTimeStatus: ({ type, isMatured }) => (!type ? [] : isMatured ? option(1, '已到期') : option(0, '未到期')),
    },
    draw: withId,
  }),
  [`GET ${info}/selectBondDetailFooterBaseInfoById`]: aboutBond(bondFactsOf),
  [`GET ${info}/selectBondDetailFooterCertRating`]: aboutBond(bond => ({ bondRateBo: ratingOf(bond) })),
  [`POST ${info}/selectBondDetailFooterHistoryRating`]: aboutBond((bond, asked) =>
    pageOf(earlierRatingsOf(bond), asked),
  ),
  [`POST ${info}/selectAnnoList`]: aboutBond((bond, asked) => pageOf(announcementsOf(bond), asked)),
  [`POST ${info}/selectNewsList`]: about((enterprise, asked) =>
    pageOf(newsOf(enterprise), asked, ({ id, title, emotion, source, newsTime }) => ({
      id,
      title,
      emotion,
      source,
      newsTime,
    })),
  ),
}
