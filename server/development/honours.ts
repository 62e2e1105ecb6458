/*
 * Answers with the honours of an enterprise and the options of their filter menus. Both start from
 * the same filtered list, so a menu counts only what passes the filters already set.
 */
import { about, type Answers } from '../answers.ts'
import { honoursOf, type Honour } from '../data/development/honours.ts'
import type { Enterprise } from '../data/enterprises.ts'
import { byField, facet, latestFirst, matching, pageOf, type Filters } from '../lists.ts'

const filters: Filters<Honour> = { honorType: byField('typeCode'), publishingDate: byField('year') }

/**
 * `true`, 1 and '1' all become 1 and choose the former honours. A missing `history` becomes NaN
 * and doesn't.
 */
const found = (enterprise: Enterprise, asked: any) =>
  matching(honoursOf(enterprise, Number(asked.history) === 1), asked, filters)

export const honourAnswers: Answers = {
  'POST /vqr/api/v1/development/getHonorDetailInfo': about((enterprise, asked) =>
    pageOf(found(enterprise, asked), asked),
  ),

  'POST /vqr/api/v1/development/getHonorFilter': about((enterprise, asked) =>
    Number(asked.selectType) === 1
      ? facet(found(enterprise, asked), ({ typeCode, honorType }) => [typeCode, honorType])
      : latestFirst(facet(found(enterprise, asked), 'year'), 'statisticName'),
  ),
}
