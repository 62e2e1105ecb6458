import { noteVisit } from '../account/history.ts'
import { about, type Answers } from '../answers.ts'
import { dayOf, type Enterprise } from '../data/enterprises.ts'
import { isShown, isSparse } from '../data/shelf.ts'
import { mentions } from '../data/intellect/rights.ts'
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
import { byField, facet, matching, pageOf, type Filters } from '../lists.ts'
import { isPast } from '../risks/riskList.ts'
import { allBut, byYear, years } from './menus.ts'

/** The list has codes of its own for a registered mark and for one applied for. */
const listCode = ({ state }: Trademark) => ({ 1: 0, 2: 1 })[state] ?? state
const classOf = ({ classNo }: Trademark) => markClasses[Number(classNo) - 1]

const filters: Filters<Trademark> = {
  status: (mark, code) => listCode(mark) === Number(code),
  classNo: byField('classNo'),
  applyYear: byYear('applyDate'),
  keyword: mentions,
}
const marksOf = (enterprise: Enterprise, asked: object) => (isPast(asked) ? pastTrademarks : trademarks).of(enterprise)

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

const issueOf = (date?: string) => date && String(Math.floor(Date.parse(date) / (7 * 86_400_000)) - 900)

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
  const granted = state !== 2 && registered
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
  'POST /vqr/api/v1/datalist/getInTmInfoList': about((enterprise, asked) =>
    pageOf(matching(marksOf(enterprise, asked), asked, filters), asked, row),
  ),

  'POST /vqr/api/v1/datalist/getInTmInfoStatList': about((enterprise, asked) => {
    const without = allBut(marksOf(enterprise, asked), asked, filters)
    const type = Number(asked.selectType)
    if (type === 1) return facet(without('status'), mark => [listCode(mark), markStates[mark.state]])
    if (type === 2) return facet(without('classNo'), mark => [mark.classNo ?? '', classOf(mark)])
    return years(without('applyYear'), 'applyDate')
  }),

  'GET /vqr/api/v1/datalist/getInTmInfoDetails'({ id, applyNo }, { user }) {
    const mark = trademarkOf(id || applyNo)
    if (!mark) return null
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
