import { about, type Answers } from '../answers.ts'
import { applets, microblogsOf, websitesOf, type Website } from '../data/intellect/channels.ts'
import { matching, pageOf, type Filters } from '../lists.ts'
import { termsOf } from '../marks.ts'
import { isPast } from '../risks/riskList.ts'
import { sorted } from './menus.ts'

const websiteFilters: Filters<Website> = {
  keyword: ({ siteName, siteHome, siteDomain }, word) =>
    termsOf(word).every(term => [siteName, siteHome, siteDomain].join(' ').toLowerCase().includes(term)),
}

const appletRow = (applet: ReturnType<typeof applets.of>[number]) => {
  const { owner, ...fields } = applet
  return { ...fields, pid: owner.pid, entName: owner.name }
}

export const channelAnswers: Answers = {
  'POST /vqr/api/v1/datalist/getInWebDomainRecordList': about((enterprise, asked) => {
    const found = matching(websitesOf(enterprise, isPast(asked)), asked, websiteFilters)
    return pageOf(sorted(found, asked, { checkDate: 'checkDate' }), asked)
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
