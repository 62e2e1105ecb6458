// The long texts of court records, such as judgments.
import { paragraphs, table } from '../../html.ts'
import { daysAgo } from '../dates.ts'
import { Dice } from '../dice.ts'
import { notable } from '../enterprises.ts'
import { isEnterprise, type Named, type Party } from '../parties.ts'
import { namesOf, rolesIn, type Case, type Stage } from './cases.ts'
import { verdictOf } from './courtFacts.ts'
import type { CourtRecord } from './courtRecords.ts'
import { roles } from './courts.ts'
import { recordId, recordsOf } from './riskRecords.ts'

const allNames = (named: Named[]) => named.map(({ name }) => name).join('、')
const sumOf = ({ amount }: Case) => (amount ? `${amount}元` : '相应款项')

/** HTML that tries to run a script, which the app must prevent. `notable().debtor` has it in its newest records. */
const trapIn = (record: CourtRecord) =>
  recordId(record) === recordId(recordsOf(notable().debtor, record.kind)[0])
    ? '<script>alert("script")</script><img src="/web/missing/seal.png" onerror="alert(\'onerror\')">'
    : ''

/** An enterprise's credit code, or a person's identity card number with its middle masked. */
export function cardNumberOf(party: Party) {
  if (isEnterprise(party)) return party.creditCode
  const dice = new Dice('card', party.number)
  return `3${dice.digits(5)}19${dice.whole(55, 92)}****${dice.digits(4)}`
}

export const performanceOf = ({ unpaid, amount }: Case) => (unpaid < amount ? '部分未履行' : '全部未履行')

/** The text of a court announcement. Some are two lines long, the others about twenty. */
export function announcementText({ case: suit, stage, number }: CourtRecord) {
  if (number % 3 === 0 && suit.parties.length < 8)
    return `本院受理的${suit.brief}一案，现依法公告送达，三十日后视为送达。`
  return [
    `${allNames(suit.defendants)}：`,
    `本院受理${allNames(suit.plaintiffs)}诉你方${suit.brief}一案，因以其他方式无法送达，现依法向你方公告送达起诉状副本、应诉通知书、举证通知书、合议庭组成人员通知书及开庭传票。`,
    '自本公告发出之日起经过三十日即视为送达。提出答辩状的期限和举证期限均为公告期满后的十五日内。逾期不提交答辩状的，不影响本院审理；逾期提供证据的，应当说明理由，拒不说明或者理由不成立的，本院可以不予采纳。',
    '本案定于举证期满后的第三日上午九时（遇法定休假日顺延）在本院公开开庭审理。你方应携带身份证明及证据原件准时到庭；委托诉讼代理人的，应提交授权委托书。无正当理由拒不到庭，或者未经法庭许可中途退庭的，本院将依法缺席裁判。',
    '你方可在工作时间到本院诉讼服务中心领取上述文书，并确认送达地址。特此公告。',
    stage.court.name,
  ].join('\n')
}

/** What the court has found and decided in a stage of a case, as HTML. */
export const findingsText = (suit: Case, stage: Stage) =>
  paragraphs(
    `${stage.court.name}于${daysAgo(stage.began)}受理${namesOf(suit.plaintiffs)}与${namesOf(suit.defendants)}${suit.brief}一案，现已审理终结。`,
    `${stage.procedure === 2 ? '驳回上诉，维持原判：' : ''}${verdictOf(suit)}`,
  )

/** The text of a judgment as HTML, several screens long. */
export function judgmentText(record: CourtRecord) {
  const { case: suit, stage } = record
  const [asking, answering] = [namesOf(suit.plaintiffs), namesOf(suit.defendants)]
  const evidence = ['双方往来函件', '银行交易明细', '现场记录及照片', '证人证言', '对账及催告记录']
  return (
    paragraphs(
      ...rolesIn(suit, stage).map(([role, named]) => `${roles[role]}：${allNames(named)}。`),
      `${asking}与${answering}${suit.brief}一案，本院于${daysAgo(stage.began)}立案后，依法组成合议庭进行了审理。各方当事人均已依法获得通知，本案现已审理终结。`,
      `${asking}称，双方因本案所涉事项发生争议，经多次协商未果，涉及${sumOf(suit)}。为维护自身合法权益，请求本院查明事实，依法处理，并由对方承担本案的诉讼费用。`,
      `${answering}辩称，对方所述与事实不尽相符，所主张的数额缺乏依据，部分请求已经超过法定期间，请求本院依法予以审查。`,
      '当事人围绕各自的主张提交了下列证据，本院组织进行了证据交换和质证：',
    ) +
    table([
      ['序号', '证据', '提交方'],
      ...evidence.map((name, index) => [`${index + 1}`, name, index % 2 ? answering : asking]),
    ]) +
    trapIn(record) +
    paragraphs(
      ...evidence.map(
        name =>
          `关于${name}，该证据来源合法，形式完整，与本案争议的事实具有关联，并能与其他证据相互印证。对方虽提出异议，但未提供足以反驳的相反证据，本院对其真实性予以确认，对其证明力结合全案事实综合认定。`,
      ),
      '本院认为，当事人对自己提出的主张，有责任提供证据加以证明；未能提供证据或者证据不足以证明其主张的，应当承担不利的后果。各方行使权利、履行义务，均应遵循诚信原则。综合上述事实与理由，本院依法作出裁判。',
    )
  )
}

export const restrictionText = (record: CourtRecord) =>
  `<h3 style="text-align: center">${record.stage.court.name}限制消费令</h3>` +
  paragraphs(
    `${record.case.debtor!.name}：`,
    `本院于${daysAgo(record.stage.began)}立案执行你方${record.case.brief}一案。因你方未按执行通知书指定的期间履行生效法律文书确定的给付义务，现对你方采取限制消费措施，不得实施以下非生活和工作必需的消费行为：`,
  ) +
  '<ol><li>乘坐飞机、列车软卧、轮船二等以上舱位；</li><li>在星级以上宾馆、酒店等场所高消费；</li><li>购买不动产或者新建、扩建、高档装修房屋；</li><li>购买非经营必需车辆；</li><li>旅游、度假。</li></ol>' +
  trapIn(record) +
  paragraphs('如违反限制消费令，经查证属实的，本院将依法予以罚款、拘留；构成犯罪的，依法追究刑事责任。')
