// The details and texts of regulatory records. Each has a `title`, a `date` and the `authority` that made the record.
import { daysAgo, yearOf } from '../dates.ts'
import type { Dice } from '../dice.ts'
import { companies, dayOf, notable, type Enterprise } from '../enterprises.ts'
import { isPerson, postsOf } from '../people.ts'
import { mayBeDrawnIn } from './litigants.ts'
import { authorityAt, lenderAt, type Regulatory } from './regulatoryRecords.ts'
import type { RiskRecord } from './riskRecords.ts'

/**
 * Numbers start at 0, so record 0 becomes "0001". Past records continue the numbering of the
 * current ones, so no two records of one kind and owner share a serial.
 */
const serial = ({ number }: RiskRecord) => String(number + 1).padStart(4, '0')
const registered = (record: RiskRecord) => ({ date: daysAgo(record.days), authority: authorityAt(record.owner).name })
const taxOffice = ({ owner }: RiskRecord, branch = '') => `国家税务总局${authorityAt(owner, '税务局').name}${branch}`

const inquiry =
  '执法人员依法进行了现场检查，制作了现场笔录和询问笔录，调取了营业执照、合同、台账及有关票据。当事人对上述事实予以确认，在法定期限内未提出陈述、申辩，也未要求听证。鉴于当事人能够配合调查并主动整改，依法予以从轻处罚。'

function penalty(record: Regulatory<'administrativePenalty'>, dice: Dice) {
  const { owner, days, offence, result, amount, representative } = record
  const confiscated = result === 3 ? dice.whole(5, 900) * 100 : 0
  const fine = `罚款${amount}元`
  // A warning leaves out the fine, as its `amount` is 0.
  const order = {
    1: '给予警告',
    2: fine,
    3: `没收违法所得${confiscated}元，并处${fine}`,
    4: `责令停产停业，并处${fine}`,
  }
  // `days` counts backwards, so publishing one to seven days later means subtracting. The lower
  // limit of 0 keeps the date out of the future: with `days` 3 and a draw of 5, the penalty is
  // published today.
  return {
    title: `${owner.place.short}${offence.mark}罚〔${yearOf(days)}〕${serial(record)}号`,
    date: daysAgo(days),
    published: daysAgo(Math.max(0, days - dice.whole(1, 7))),
    authority: record.authority.name,
    party: owner,
    type: offence.type,
    conduct: `经查，${owner.name}存在${offence.type}的行为。${record.number % 3 ? '' : inquiry}`,
    decision: `责令改正，${order[result]}。${representative ? `对法定代表人${representative.name}给予警告。` : ''}`,
    basis: `《中华人民共和国${offence.law}》第${dice.pick(['四十九', '五十五', '六十', '九十七'])}条`,
    amount,
    confiscated,
  }
}

/** When and why an enterprise was taken off an authority's list. Null while it is on the list. */
const removal = (record: RiskRecord, reason: string, dice: Dice) =>
  record.past
    ? { ...registered({ ...record, days: Math.floor(record.days * (0.6 + dice.next() * 0.35)) }), reason }
    : null

// prettier-ignore
const anomalyTexts = {
  1: ['未依照《企业信息公示暂行条例》第八条规定的期限公示年度报告的', '补报未报年份的年度报告并公示后，申请移出'],
  2: ['未在市场监督管理部门依照《企业信息公示暂行条例》第十条规定责令的期限内公示有关企业信息，经书面催告后仍未公示股东出资、股权变更、行政许可取得和变更等应当自形成之日起二十个工作日内向社会公示的信息的', '履行公示义务后，申请移出'],
  3: ['公示企业信息隐瞒真实情况、弄虚作假的', '更正其公示的信息后，申请移出'],
  4: ['通过登记的住所或者经营场所无法联系的', '依法办理住所变更登记后，申请移出'],
}

function anomaly(record: Regulatory<'businessAnomaly'>, dice: Dice) {
  const [reason, mended] = anomalyTexts[record.reason]
  const title = `${record.past ? '移出' : '列入'}经营异常名录`
  // The removal of a past record falls at 60 to 95 percent of its age: an entry from 2000 days ago
  // is lifted about 1900 to 1200 days ago.
  return { ...registered(record), title, reason, removal: removal(record, mended, dice) }
}

/**
 * The reason is drawn here, as the stub of this kind holds no values of its own.
 */
const seriousViolation = (record: RiskRecord, dice: Dice) => ({
  ...registered(record),
  title: `${record.past ? '移出' : '列入'}严重违法失信企业名单`,
  reason: dice.pick(['被列入经营异常名录届满3年仍未履行相关义务的', '提交虚假材料取得变更登记，被撤销登记的']),
  removal: removal(record, '已履行相关义务并完成信用修复，申请移出', dice),
})

function taxViolation(record: Regulatory<'taxViolations'>, dice: Dice) {
  const { days, representative } = record
  const type = dice.pick(['偷税', '虚开增值税专用发票', '虚开普通发票', '逃避追缴欠税'])
  // In 10,000 yuan, with at most two decimals. A draw of 20050 gives 200.5, and the decision then
  // states a fine of half of it, 100.25.
  const tax = dice.whole(1000, 90000) / 100
  const answering = representative ? `法定代表人${representative.name}负有直接责任。` : ''
  const authority = taxOffice(record, '稽查局')
  return {
    title: authority,
    date: daysAgo(days),
    authority,
    type,
    conduct: `经${authority}检查，发现其存在${type}的问题，涉及税款${tax}万元。${answering}${record.number % 3 ? '' : inquiry}`,
    decision: `依照《中华人民共和国税收征收管理法》等相关法律法规的有关规定，对其处以追缴税款${tax}万元的行政处理，并处罚款${(tax / 2).toFixed(2)}万元。`,
  }
}

/**
 * The balance is the new debt plus older debt, so it is above `amount` even where that is 0. The
 * sum is made in hundredths of a yuan and rounded once: 500.5 and a draw of 12345 give 62395, so
 * 623.95.
 */
const taxArrears = (record: Regulatory<'taxArrears'>, dice: Dice) => ({
  title: dice.pick(['增值税', '企业所得税', '城市维护建设税', '房产税', '城镇土地使用税', '印花税']),
  date: daysAgo(record.days),
  authority: taxOffice(record),
  amount: record.amount,
  balance: Math.round(record.amount * 100 + dice.whole(100, 9_000_000)) / 100,
})

function collateral({ owner, days, number }: RiskRecord, dice: Dice) {
  // Records 0 to 4 ask for 2, 3, 4, 0 and 1 items, then the pattern repeats. The list can thus be
  // empty.
  const names = dice.some(['数控机床', '叉车', '库存原材料', '生产流水线', '服务器', '货运车辆'], (number + 2) % 5)
  return names.map((name, index) => {
    // Drawn for each item, though only the second one can belong to another enterprise. If the
    // drawn one may not be picked, the owner keeps the item.
    const other = dice.pick(companies())
    return {
      name,
      owner: index === 1 && mayBeDrawnIn(other, days) ? other : owner,
      state: `${dice.whole(1, 40)}${name === '库存原材料' ? '吨' : '台'}，状况良好，存放于${owner.address}`,
      remark: dice.chance(0.3) ? '已投保财产综合险' : '',
    }
  })
}

function mortgage(record: Regulatory<'chattelMortgage'>, dice: Dice) {
  const { owner, days, number, past, amount } = record
  const { name } = lenderAt(owner, dice)
  const isAtDebtor = owner === notable().debtor
  // The debt is registered a few days after it began.
  const began = days + 4
  // Past mortgages are invalid, and so are the current ones numbered 2, 5, 8 and so on. A past
  // term ends at half the record's age. A current one runs three or five years from `began`: with
  // `days` 100 it began 104 days ago, and a term of 1095 days ends in 991 days.
  return {
    ...registered(record),
    title: name,
    serial: `${owner.creditCode.slice(2, 6)}${yearOf(days)}${serial(record)}`,
    mortgagor: { name: owner.name, pid: isAtDebtor && number === 2 ? '' : owner.pid },
    mortgagee: { name, code: `91${owner.creditCode.slice(2, 8)}MA${dice.digits(8)}`, seat: owner.place.label },
    isValid: !past && number % 3 !== 2,
    amount,
    from: dayOf(owner, began),
    to: isAtDebtor && number === 1 ? '' : daysAgo(past ? days >> 1 : began - dice.pick([1095, 1825])),
    collateral: collateral(record, dice),
  }
}

/**
 * This needs no dice, because the lists of pledgor and pledgee already depend on these values and
 * the stub has them all.
 */
const pledge = (record: Regulatory<'equityPledge'>) => ({
  ...registered(record),
  title: `${record.owner.creditCode.slice(2, 8)}${yearOf(record.days)}${serial(record)}`,
  enterprise: record.owner,
  pledgor: record.pledgor,
  pledgee: record.pledgee,
  amount: record.amount,
  status: record.status,
})

const peopleOf = (owner: Enterprise) => postsOf(owner).flatMap(({ holder }) => (isPerson(holder) ? [holder] : []))

function liquidation(record: RiskRecord, dice: Dice) {
  const people = peopleOf(record.owner)
  // The sample debtor has a leader whenever it has any people. The leader is the first person and
  // stays among the members too.
  const isLed = record.owner === notable().debtor || dice.chance(0.7)
  return { ...registered(record), title: record.owner.name, leaders: isLed ? people.slice(0, 1) : [], members: people }
}

/**
 * A notice runs for 20 days. With `days` 5 it ends in 15 days and is still running; from day 20
 * on, the status of the enterprise decides the result. Only sample enterprises whose number of
 * notices doesn't come from `noticeCount` can get here with a status other than 3.
 */
const simpleNotice = (record: RiskRecord) => ({
  ...registered(record),
  title: record.owner.name,
  enterprise: record.owner,
  to: daysAgo(record.days - 20),
  result: record.days < 20 ? '正在公告' : record.owner.status === 3 ? '准许简易注销' : '已撤销简易注销公告',
})

/**
 * `factsOf` looks up the function by `record.kind`, so the keys must be spelt exactly as in
 * `regulatorySources`.
 */
export const regulatoryFacts = {
  administrativePenalty: penalty,
  businessAnomaly: anomaly,
  seriousLllegality: seriousViolation,
  taxViolations: taxViolation,
  taxArrears,
  chattelMortgage: mortgage,
  equityPledge: pledge,
  liquidation,
  simpleNotice,
}
