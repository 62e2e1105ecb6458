import { daysAgo } from '../dates.ts'
import { Dice, once } from '../dice.ts'

export interface Policy {
  applyId: string
  name: string
  departmentName: string
  releaseDate: string
  pubDate: string
  startTime: string
  endTime: string
  /** Whether enterprises can apply: 0 not yet, 1 now, 2 no longer. */
  applyStatus: number
  subsidyMoney: string
  /** The amount (`subsidyMoney`) again if it is an upper limit, otherwise empty. */
  unDealSubsidyAmount: string
  /** The level of the authority: 1 national, 2 provincial, 3 city, 4 district. */
  grade: number
  typeNames: string[]
  content: string
  attachments: { attachmentName: string; attachmentUrl: string; extension: string }[]
  url: string
}

// prettier-ignore
export const offices = [
  { name: '工业和信息化部', place: '', grade: 1 }, { name: '浙江省科学技术厅', place: '浙江省', grade: 2 },
  { name: '江苏省工业和信息化厅', place: '江苏省', grade: 2 }, { name: '杭州市经济和信息化局', place: '杭州市', grade: 3 },
  { name: '深圳市科技创新局', place: '深圳市', grade: 3 }, { name: '成都市商务局', place: '成都市', grade: 3 },
  { name: '武汉市人力资源和社会保障局', place: '武汉市', grade: 3 }, { name: '上海市浦东新区科技和经济委员会', place: '浦东新区', grade: 4 },
  { name: '杭州市滨江区发展改革和经济信息化局', place: '滨江区', grade: 4 },
]

export const topics = [
  { name: '高新技术企业培育', type: '科技创新' },
  { name: '专精特新中小企业认定', type: '企业认定' },
  { name: '数字化改造示范项目', type: '技术改造' },
  { name: '首台（套）装备推广应用', type: '技术改造' },
  { name: '企业研发投入补助', type: '科技创新' },
  { name: '创业担保贷款贴息', type: '金融扶持' },
  { name: '外贸企业境外参展补贴', type: '市场开拓' },
  { name: '绿色工厂创建', type: '节能环保' },
  { name: '博士后工作站资助', type: '人才引进' },
  { name: '知识产权质押融资', type: '金融扶持' },
  { name: '软件企业升规奖励', type: '企业认定' },
  { name: '稳岗就业补贴', type: '人才引进' },
]

const section = (title: string, ...lines: string[]) =>
  `<h3>${title}</h3>${lines.map(line => `<p>${line}</p>`).join('')}`

function contentOf(topic: string, { name, place }: (typeof offices)[number], money: string) {
  return `<p>各有关单位：</p><p>为支持企业发展，根据有关规定，现组织开展${topic}申报工作，有关事项通知如下。</p>${[
    section('一、申报对象', `在${place || '中华人民共和国境内'}依法登记、正常经营，具有独立法人资格的企业。`),
    section(
      '二、申报条件',
      '（一）诚信经营，近三年未发生重大安全、质量和环境污染事故；',
      '（二）财务管理制度健全，依法纳税；',
      '（三）未被列入严重失信主体名单。',
    ),
    section('三、支持标准', `符合条件的，给予${money}支持。同一项目不重复享受。`),
    section(
      '四、申报材料',
      '（一）申报书；',
      '（二）营业执照副本；',
      '（三）上一年度审计报告；',
      '（四）项目实施情况说明及证明材料。',
    ),
    section('五、申报程序', '企业在线填报，经初审、专家评审和公示后，由主管部门下达资金计划。逾期不予受理。'),
  ].join('')}<p style="text-align: right">${name}</p>`
}

/** Scripts that the app must never run. It still has to show the rest of the text. */
const unsafe =
  '<script>window.policyScript = true</script><img src="/web/missing/picture.png" onerror="window.policyScript = true" alt="">'

function make(number: number): Policy {
  const dice = new Dice('policy', number)
  const office = dice.pick(offices)
  const topic = topics[number % topics.length]
  const released = number * 3 + 1
  const start = released - dice.pick([0, 2, 2, 10, 30])
  const end = start - dice.whole(20, 70)
  const most = dice.chance(0.6)
  const subsidyMoney = `${dice.pick([5, 10, 20, 30, 50, 100, 200, 500])}万元`
  return {
    applyId: String(260_000 + number),
    name: `关于开展${office.place}${daysAgo(released).slice(0, 4)}年度${topic.name}申报工作的通知`,
    departmentName: office.name,
    releaseDate: daysAgo(released),
    pubDate: daysAgo(released),
    startTime: daysAgo(start),
    endTime: daysAgo(end),
    applyStatus: start > 0 ? (end > 0 ? 2 : 1) : 0,
    subsidyMoney,
    unDealSubsidyAmount: most ? subsidyMoney : '',
    grade: office.grade,
    typeNames: dice.chance(0.4) ? [topic.type, '资金补贴'] : [topic.type],
    content: contentOf(topic.name, office, `${most ? '最高' : ''}${subsidyMoney}`),
    attachments: [{ attachmentName: '申报书模板.pdf', attachmentUrl: '/web/files/application.pdf', extension: 'pdf' }],
    url: 'https://www.example.com/policy/' + (260_000 + number),
  }
}

/** Unusual values for a few policies, to test the app. Each key is a policy's index in `policies`. */
const special: Record<number, (policy: Policy) => Partial<Policy>> = {
  1: ({ content }) => ({
    content:
      unsafe +
      content +
      section(
        '附：相关说明',
        ...Array(30).fill('申报单位应对材料的真实性、准确性负责，主管部门将对资金使用情况开展绩效评价和监督检查。'),
      ),
  }),
  2: ({ attachments }) => ({
    attachments: [
      ...attachments,
      { attachmentName: '附件2（已撤回）.pdf', attachmentUrl: '/web/missing/withdrawn.pdf', extension: 'pdf' },
    ],
    url: 'javascript:window.policyScript = true',
  }),
  3: ({ name }) => ({ name: `${name}（内部征求意见，不可收藏）` }),
  4: () => ({ typeNames: [], attachments: [], url: '', content: '<p>详见政策原文。</p>' }),
}

/** The id of the only policy that users can't bookmark: the server refuses the request. */
export const refusedPolicy = String(260_000 + 3)

/** The policies, newest first. To try a long list, set their number with `SAMPLE_POLICIES`. */
export const policies = once(() =>
  Array.from({ length: Number(process.env.SAMPLE_POLICIES) || 45 }, (_, number) => {
    const policy = make(number)
    return { ...policy, ...special[number]?.(policy) }
  }),
)
