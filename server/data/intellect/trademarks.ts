/*
 * Generates current and former trademarks on two shelves, and derives their registration dates and
 * goods on demand. The state is chosen first, because the age of the application depends on it,
 * and `datesOf` in turn relies on that age. State and age stay outside `optional`, so the dates
 * can be worked out for a sparse record too.
 */
import { trademarksOf } from '../business/works.ts'
import { daysAgo } from '../dates.ts'
import { Dice, remembered } from '../dice.ts'
import { dayOf } from '../enterprises.ts'
import { isShown, nth, optional, shelf, type Entry } from '../shelf.ts'
import { agents, holdersOf } from './rights.ts'

/** The names of the 45 trademark classes. Class 1 has the index 0. */
export const markClasses =
  `化学原料 颜料油漆 日化用品 燃料油脂 医药 金属材料 机械设备 手工器械 科学仪器 医疗器械 灯具空调 运输工具
军火烟火 珠宝钟表 乐器 办公用品 橡胶制品 皮革皮具 建筑材料 家具 厨房洁具 绳网袋篷 纱线丝 布料床单 服装鞋帽 钮扣拉链 地毯席垫 健身器材
食品 方便食品 饲料种籽 啤酒饮料 酒 烟草烟具 广告销售 金融物管 建筑修理 通讯服务 运输贮藏 材料加工 教育娱乐 设计研究 餐饮住宿 医疗园艺
社会服务`.split(/\s+/)

export const markStates: Record<number, string> = {
  1: '已注册',
  2: '申请中',
  3: '驳回待复审',
  4: '已失效',
  9: '其他',
  [-1]: '已销亡',
}

const endings = ['优选', '智造', '云', '之家', '严选', '生活', '小站', '工坊', '快线', '学堂', '星选', '通']
const firstNames = remembered(trademarksOf)

/**
 * Returns a key of `markStates`. Records 0, 1 and 35 of the enterprise with something of
 * everything have fixed states among its current trademarks; elsewhere 1 is the most frequent.
 */
function stateOf(dice: Dice, entry: Entry, past: boolean) {
  if (past) return dice.pick([4, -1])
  if (isShown(entry, 0)) return 1
  if (isShown(entry, 35)) return -1
  return isShown(entry, 1) ? 2 : dice.pick([1, 1, 1, 1, 2, 2, 3, 4, 9])
}

const make = (past: boolean) => (dice: Dice, entry: Entry) => {
  const { owner, number, id } = entry
  // Names from `trademarksOf` come first, then the brand with an ending. Record 12 starts the
  // endings again as 优选2.
  const name = (!past && firstNames(owner)[number]) || nth(owner.brand + (past ? '老' : ''), endings, number)
  const state = stateOf(dice, entry, past)
  // A pending application must be younger than 200 days, or its examination would no longer lie in
  // the future. The others are at least 400 days old, so their registration after 300 days is
  // past.
  const days = state === 2 ? dice.whole(20, 170) : dice.whole(400, 3400)
  const classNo = dice.chance(0.6) ? dice.pick([9, 35, 38, 42]) : dice.whole(1, 45)
  return {
    name,
    applyNo: id,
    past,
    state,
    days,
    owners: holdersOf(owner, dice),
    ...optional(entry, {
      classNo,
      applyDate: dayOf(owner, days),
      agent: dice.pick(agents),
      picture: `/web/${isShown(entry, 2) ? 'missing' : 'mark'}/${encodeURIComponent(name)}.svg`,
    }),
  }
}

export const trademarks = shelf(1, '商标信息', make(false))
export const pastTrademarks = shelf(2, '历史商标信息', make(true))
export type Trademark = ReturnType<typeof trademarks.of>[number]

/** Finds a trademark by its `id` or `applyNo`. */
export const trademarkOf = (key: unknown) => trademarks.find(key) ?? pastTrademarks.find(key)

/**
 * The dates of a trademark's registration. Those of a pending application are in the future, a rejected one has none.
 */
export function datesOf({ owner, state, days }: Trademark) {
  // For a pending application of 150 days, `after(200)` asks for -50 days ago, which is 50 days
  // from now.
  const after = (passed: number) => (state === 2 ? daysAgo(days - passed) : dayOf(owner, days - passed))
  return state === 3
    ? {}
    : { examined: after(200), registered: after(300), ends: state === 2 ? undefined : after(3952) }
}

const goods = ['计算机软件（已录制）', '数据处理设备', '广告宣传', '商业管理咨询', '技术研究', '信息传送', '包装设计']

/**
 * The id seeds the dice, so a trademark keeps the same goods on each call. Class 9 gives the codes
 * 0901, 0902 and so on. Without a class, as in the sparse record, the list is empty.
 */
export const goodsOf = ({ id, classNo }: Trademark) =>
  classNo
    ? new Dice(id).some(goods, 4).map((name, index) => ({ code: `${classNo}0${index + 1}`.padStart(4, '0'), name }))
    : []
