import { escaped, paragraphs, table } from '../../html.ts'
import type { Dice } from '../dice.ts'
import type { Enterprise } from '../enterprises.ts'
import { isShown, optional, shelf, type Entry } from '../shelf.ts'
import { brand } from '../names.ts'
import { places } from '../places.ts'
import { anyCounterpart, dateOf, tradesOf } from './common.ts'

export const tenderRoles = { 1: '招采方', 2: '中标方', 3: '代理方' }

// prettier-ignore
const types = [
  { code: '1', name: '招标', subTypes: [['101', '公开招标'], ['102', '竞争性磋商'], ['103', '询价']] },
  { code: '2', name: '结果', subTypes: [['201', '中标'], ['202', '成交'], ['203', '合同']] },
  { code: '3', name: '其他', subTypes: [] },
]
const [, award] = types

const buyers = ['第一人民医院', '大数据管理局', '轨道交通运营中心', '职业技术学院', '城市管理局']
const works = ['采购项目', '年度服务项目', '升级改造项目', '二期建设项目', '运行维护项目']

interface Unit {
  pid: string
  entName: string
}

const unitOf = ({ pid, name }: Enterprise): Unit => ({ pid, entName: name })

/** Winners of a tender other than `owner`. Every third one has no profile. */
const otherWinners = ({ owner }: Entry, count: number, dice: Dice) =>
  Array.from({ length: count }, (_, index): Unit =>
    index % 3 === 1
      ? { pid: '', entName: `${owner.place.short}${brand(dice).name}技术服务部` }
      : unitOf(anyCounterpart(owner, dice)),
  )

/**
 * The tenders in which an enterprise took part. One sample tender has eight winners, to test the app with a long list.
 */
export const tenders = shelf(9, '招投标', (dice, entry) => {
  const { owner, id } = entry
  const isCrowded = isShown(entry, 0)
  const role = isCrowded ? 2 : dice.pick([1, 1, 2, 2, 2, 3] as const)
  const type = role === 2 ? award : dice.pick(types)
  const subType = type.subTypes.length ? dice.pick(type.subTypes) : undefined
  const place = dice.chance(0.4) ? owner.place : dice.pick(places)
  const buyer = role === 1 ? unitOf(owner) : { pid: '', entName: `${place.short}市${dice.pick(buyers)}` }
  const others = otherWinners(entry, isCrowded ? 7 : dice.whole(0, 1) + Number(role !== 2), dice)
  return {
    projectId: `P${id}`,
    ...optional(entry, {
      name: `${buyer.entName}${dice.pick(tradesOf(owner))}${dice.pick(works)}${subType?.[1] ?? '变更'}公告`,
      projectNo: `ZB-${id}`,
      role,
      type,
      subType,
      place,
      date: dateOf(entry, '招投标', isCrowded ? 0 : 1500, dice),
      buyer,
      agents: [unitOf(role === 3 ? owner : anyCounterpart(owner, dice)), { pid: '', entName: '公共资源交易中心' }],
      winners: type === award ? [...(role === 2 ? [unitOf(owner)] : []), ...others] : [],
      /** In 10,000 yuan. */
      amount: type === award ? dice.whole(500, 280_000) / 100 : undefined,
    }),
  }
})

export type Tender = ReturnType<typeof tenders.of>[number]

/** The announcement of a tender as HTML. One announcement contains a script, to test that the app doesn't run it. */
export function announcementOf(tender: Tender) {
  const { name, projectNo, buyer, winners = [], amount, date, owner } = tender
  if (!name) return null
  const heading = (text: string) => `<h2>${escaped(text)}</h2>`
  const lots = winners.length ? winners : [{ entName: '待定' }]
  return [
    heading('一、项目基本情况'),
    paragraphs(`项目名称：${name}`, `项目编号：${projectNo}`, `采购单位：${buyer?.entName}`),
    heading('二、标的信息'),
    table([
      ['标段', '标的名称', '供应商名称', '服务范围', '服务要求', '服务期限', '金额（万元）', '评审得分', '备注'],
      ...lots.map(({ entName }, lot) => [
        `标段${lot + 1}`,
        tradesOf(owner)[0],
        entName,
        '详见采购文件',
        '符合国家标准',
        '十二个月',
        amount ? (amount / lots.length).toFixed(2) : '-',
        amount ? String(95 - lot) : '-',
        '无',
      ]),
    ]),
    heading('三、公告期限'),
    paragraphs(`自${date}起五个工作日。对本公告有异议的，请在期限内以书面形式向采购单位提出。`),
    isShown(tender, 1)
      ? '<script>window.tenderScript = true</script><img src="x" onerror="window.tenderScript = true">'
      : '',
  ].join('')
}
