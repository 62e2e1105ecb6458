/*
 * Answers requests for an enterprise's trademarks: the list with its menus, and the page of one
 * mark. Both start from the fields in basics, but the list sends the state as translated by
 * listCode and the page sends the stored one. Opening a page notes it in the user's browse
 * history. Unless the mark is sparse, particulars then adds dates, goods, steps and announcements,
 * with dates from datesOf and issue numbers worked out from them by issueOf.
 */
import { noteVisit } from '../account/history.ts'
import type { Answers } from '../answers.ts'
import { dayOf } from '../data/enterprises.ts'
import { isShown, isSparse } from '../data/shelf.ts'
import { textOfRight } from '../data/intellect/rights.ts'
import {
  datesOf,
  goodsOf,
  markClasses,
  markStates,
  pastTrademarks,
  trademarkOf,
  trademarks,
  type Trademark,
} from '../data/intellect/trademarks.ts'
import { englishNameOf } from '../data/business/works.ts'
import { isPast } from '../risks/riskList.ts'
import { listAnswers, option, yearOption } from '../sifter.ts'

/**
 * The code of a trademark's state in lists: 0 registered, 1 applied for. On the trademark's own page, the same states
 * have the codes 1 and 2.
 */
const listCode = ({ state }: Trademark) => ({ 1: 0, 2: 1 })[state] ?? state
/**
 * Classes count from 1, so class 9 is markClasses[8].
 */
const classOf = ({ classNo }: Trademark) => markClasses[Number(classNo) - 1]

const basics = (mark: Trademark) => ({
  id: mark.id,
  applyNo: mark.applyNo,
  markName: mark.name,
  markImgUrl: mark.picture,
  markClassNo: mark.classNo,
  markClassNoName: classOf(mark),
  applyDate: mark.applyDate,
})

const row = (mark: Trademark) => ({
  ...basics(mark),
  status: listCode(mark),
  statusName: markStates[mark.state],
  applicantInfo: { name: mark.owner.name, pid: mark.owner.pid },
})

/**
 * Gives the whole weeks since 1970 less 900: 2020-01-01 is day 18262, in week 2608, which gives
 * '1708'. Dates in the same seven-day span share a number, and a missing date stays missing.
 */
const issueOf = (date?: string) => date && String(Math.floor(Date.parse(date) / (7 * 86_400_000)) - 900)

/**
 * A mark in state 2, applied for but not registered, has no announcements, nor has one without an
 * examination date. Marks picked by isShown get five, others just the registration notice.
 */
function announcementsOf(mark: Trademark) {
  const { examined, registered } = datesOf(mark)
  if (mark.state === 2 || !examined) return []
  const announced = (annoType: string, annoDate: string, imageUrl?: string) => ({
    annoType,
    annoDate,
    annoNo: issueOf(annoDate),
    imageUrl,
  })
  const usual = announced('商标注册公告', registered, `/web/files/announcement.pdf?mark=${mark.id}&lang=zh`)
  if (!isShown(mark, 0)) return [usual]
  // The registration notice and the gazette come first, and the test of the documents relies on
  // that order.
  return [
    usual,
    announced('商标公告全刊', registered, `/web/files/gazette.pdf?mark=${mark.id}`),
    announced('商标初步审定公告', examined, mark.picture),
    announced('商标更正公告', examined, '/web/missing/announcement.pdf'),
    announced('送达公告', examined),
  ]
}

function particulars(mark: Trademark) {
  const { owner, owners, applyDate, days, state } = mark
  const { examined, registered, ends } = datesOf(mark)
  // False in state 2, otherwise the registration date if there is one. The fields below test it,
  // so that a pending mark shows no start of rights and no numbers.
  const granted = state !== 2 && registered
  // The flow keeps a step without a date as null, and writes its dates with slashes, such as
  // 2020/01/01, unlike the other fields.
  return {
    isCoownerName: owners.length > 1 ? '是' : '否',
    markTypeNoName: '普通商标',
    markFormName: '文字',
    useRightStartDate: granted || undefined,
    useRightEndDate: ends,
    examPubNo: granted ? issueOf(examined) : undefined,
    registerNo: granted ? issueOf(registered) : undefined,
    applicantAddr: owner.address,
    applicantEn: englishNameOf(owner),
    ...(isShown(mark, 0) && {
      applicantAddrEn: 'Binjiang District, Hangzhou, China',
      priorityDate: dayOf(owner, days + 150),
      intlRegDate: dayOf(owner, days + 90),
      specifyDate: dayOf(owner, days + 30),
    }),
    agentName: mark.agent,
    flowList: [
      { name: '商标申请', value: applyDate },
      { name: '初审公告', value: examined },
      { name: '注册公告', value: registered },
      { name: '终止', value: ends },
    ].map(({ name, value }) => ({ name, value: value?.replaceAll('-', '/') ?? null })),
    goodsList: goodsOf(mark).map(({ code, name }) => ({ goodsCode: code, goodsName: name })),
    inTmFlowList: [
      ...(granted ? [{ flowDate: registered, stepName: '商标注册申请', result: '注册证发文' }] : []),
      { flowDate: dayOf(owner, days - 15), stepName: '商标注册申请', result: '受理通知书发文' },
      { flowDate: applyDate, stepName: '商标注册申请', result: '申请收文' },
    ],
    annoList: announcementsOf(mark),
    transferList: isShown(mark, 0) ? [transferOf(mark, registered!)] : [],
  }
}

const transferOf = ({ owner }: Trademark, annoDate: string) => ({
  annoDate,
  annoType: '商标转让公告',
  annoNo: issueOf(annoDate),
  applicantName: `${owner.brand}设计工作室`,
  transferName: owner.name,
})

export const trademarkAnswers: Answers = {
  ...listAnswers<Trademark>('/vqr/api/v1/datalist', {
    paths: ['getInTmInfoList', 'getInTmInfoStatList'],
    rowsOf: (enterprise, asked) => (isPast(asked) ? pastTrademarks : trademarks).of(enterprise),
    menus: {
      // The option's value is the list's code, so registered marks are selected with 0 although
      // their stored state is 1.
      status: mark => option(listCode(mark), markStates[mark.state]),
      classNo: mark => option(mark.classNo, classOf(mark)),
      applyYear: ({ applyDate }) => yearOption(applyDate),
    },
    textOf: textOfRight,
    draw: row,
  }),

  'GET /vqr/api/v1/datalist/getInTmInfoDetails'({ id, applyNo }, { user }) {
    const mark = trademarkOf(id || applyNo)
    if (!mark) return null
    // A mark without a picture is noted in the history with an empty url.
    const { name, owner, picture = '' } = mark
    noteVisit(user, { browseType: 10, keyId: mark.id, browseName: name, url: picture, industryFirstCode: '' })
    return {
      ...basics(mark),
      status: mark.state,
      applicantName: owner.name,
      ...(!isSparse(mark) && { applicantPid: owner.pid, ...particulars(mark) }),
    }
  },
}
