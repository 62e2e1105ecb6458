import { sampleService } from '../../src/config/sample.ts'
import { refused, type Answers } from '../answers.ts'
import { agreements, explanations } from '../data/account/agreements.ts'
import { releases } from '../data/account/releases.ts'
import { timeAgo } from '../data/dates.ts'

/** Agreements, explanations, contact data and release notes. */
export const informationAnswers: Answers = {
  'GET /operation/api/custExplain/getPrivacyAgreementById'({ id }) {
    const { updateAt, content } = agreements[id] ?? {}
    return content ? { updateAt, content } : refused('文档不存在')
  },

  'GET /operation/api/custExplain/getCliCustExplainList': () => explanations,

  'GET /operation/api/custContact/getCliCustContact': () => ({
    customerPhone: sampleService.phone,
    customerEmail: sampleService.email,
    businessCooperation: 'business@example.com',
    workingHoursStar: '周一',
    workingHoursEnd: '周五',
    timeStar: '09:00',
    timeEnd: '18:00',
  }),

  'GET /operation/api/funVersion/getAppVersionsDescription': () =>
    releases.map(({ version, daysAgo, news }, index) => ({
      announceName: `Veqora ${version}版本`,
      announceTime: timeAgo(daysAgo, 600),
      appFunVersionAunceList: news.map(([title, versionContent, pictures]) => ({
        // The API may send a title as `announceTitle` or as `announceName`. The sample uses the first for the newest
        // version and the second for all others.
        [index ? 'announceName' : 'announceTitle']: title,
        versionContent,
        aunceAnnexList: Array.from({ length: pictures }, (_, number) => ({
          storagePath: `/web/release/${number}/${encodeURIComponent(title)}`,
        })),
      })),
    })),
}
