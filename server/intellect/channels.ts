/*
 * Answers requests for an enterprise's websites, applets and microblogs. Websites go through the
 * shared listAnswers, with isPast choosing between current and past records, while the other two
 * lists are paged directly. The applet list and the applet page share one row function, so their
 * fields stay the same.
 */
import { about, type Answers } from '../answers.ts'
import { applets, microblogsOf, websitesOf, type Website } from '../data/intellect/channels.ts'
import { pageOf } from '../lists.ts'
import { isPast } from '../risks/riskList.ts'
import { listAnswers } from '../sifter.ts'

/**
 * Takes the owner object out of the row and sends just its pid and name.
 */
const appletRow = (applet: ReturnType<typeof applets.of>[number]) => {
  const { owner, ...fields } = applet
  return { ...fields, pid: owner.pid, entName: owner.name }
}

export const channelAnswers: Answers = {
  ...listAnswers<Website>('/vqr/api/v1/datalist', {
    paths: ['getInWebDomainRecordList'],
    rowsOf: (enterprise, asked) => websitesOf(enterprise, isPast(asked)),
    textOf: ({ siteName, siteHome, siteDomain }) => [siteName, siteHome, siteDomain],
    sorts: { checkDate: 'checkDate' },
  }),

  'POST /vqr/api/v1/datalist/getBuAppletInfoList': about((enterprise, asked) =>
    pageOf(applets.of(enterprise), asked, appletRow),
  ),

  'GET /vqr/api/v1/datalist/getBuAppletDetailInfo'({ id }) {
    const applet = applets.find(id)
    return applet && appletRow(applet)
  },

  'POST /vqr/api/v1/datalist/getWeiboInfoList': about((enterprise, asked) => pageOf(microblogsOf(enterprise), asked)),
}
