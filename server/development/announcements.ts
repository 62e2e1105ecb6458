/*
 * Answers with a page of an enterprise's announcements and the number of them in each year. The
 * years are counted before the filter by year, so choosing one leaves the others on offer.
 */
import { about, type Answers } from '../answers.ts'
import { announcementsOf } from '../data/development/announcements.ts'
import { byField, byText, facet, latestFirst, matching, pageOf } from '../lists.ts'

export const announcementAnswers: Answers = {
  'POST /vqr/api/v1/development/getFiStockAnnoInfo': about((enterprise, asked) => {
    const all = announcementsOf(enterprise)
    if (!all.length) return { totalCount: 0 }
    const titled = matching(all, asked, { annoTitle: byText('annoTitle') })
    return {
      ...pageOf(matching(titled, asked, { stockTime: byField('year') }), asked),
      groupItems: { annoDate: latestFirst(facet(titled, 'year'), 'statisticName') },
    }
  }),
}
