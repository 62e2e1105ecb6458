/*
 * Generates an enterprise's patents on three shelves: current, former and international. One
 * factory, `make`, builds the records for all three, and its two flags change the names, states,
 * country and office. `patentOf` searches the shelves in turn by key, while `abstractOf` and
 * `claimsOf` derive their texts from the name alone, so they also work for a sparse record.
 */
import { patentsOf } from '../business/works.ts'
import { remembered, type Dice } from '../dice.ts'
import { dayOf } from '../enterprises.ts'
import { personName } from '../names.ts'
import { patentKindsOf } from '../search/facts.ts'
import { isShown, optional, shelf, type Entry } from '../shelf.ts'
import { agents, holdersOf } from './rights.ts'

export const patentKinds: Record<number, string> = { 1: '发明公布', 2: '发明授权', 3: '实用新型', 4: '外观设计' }
export const patentStates = ['其他', '有效', '无效-失效', '专利权届满的专利', '审中']

const traits = ['可折叠的', '低功耗的', '自适应的', '模块化的', '便于维护的', '分布式', '高精度', '防尘防潮的']
const things = ['数据采集装置', '温度调节组件', '物料输送机构', '身份核验终端', '图像识别设备', '安装支架', '检测平台']
const foreignThings = ['Data collection device', 'Image recognition method', 'Cooling assembly', 'Conveying system']
const offices = ['世界知识产权组织', '欧洲专利局', '美国专利商标局']
const firstNames = remembered(patentsOf)
const kindsOf = remembered(patentKindsOf)

/**
 * The first current patents take the names that `patentsOf` gives for the owner. When these run
 * out, the lookup is undefined and a name is put together from the lists. Former patents skip the
 * lookup, so they don't repeat the current names.
 */
function nameOf(dice: Dice, { owner, number }: Entry, past: boolean, abroad: boolean) {
  if (abroad) return `${dice.pick(foreignThings)} with ${dice.pick(['low power use', 'modular parts', 'self-test'])}`
  return (!past && firstNames(owner)[number]) || `一种${dice.pick(traits)}${dice.pick(things)}`
}

/**
 * Returns an index into `patentStates`. Former patents get 2 or 3, the two states of a right that
 * has ended. Records 0 and 3 of the enterprise with something of everything have fixed states, so
 * 1 and 0 are sure to occur there.
 */
function stateOf(dice: Dice, entry: Entry, past: boolean) {
  if (past) return dice.pick([2, 3])
  if (isShown(entry, 0)) return 1
  return isShown(entry, 3) ? 0 : dice.pick([1, 1, 1, 2, 4, 4])
}

const make =
  ({ past = false, abroad = false }) =>
  (dice: Dice, entry: Entry) => {
    const { owner, number, id } = entry
    // If this list is empty, `number % 0` is NaN, the lookup gives undefined, and the kind falls
    // back to 1.
    const kinds = kindsOf(owner)
    // At least 300 days, so that the publication, 240 days after the application, is still in the
    // past.
    const days = dice.whole(300, 2900)
    const applyDate = dayOf(owner, days)
    const country = abroad ? 'WO' : 'CN'
    return {
      name: nameOf(dice, entry, past, abroad),
      applyNo: `${country}${applyDate.slice(2, 4)}${id}`,
      past,
      abroad,
      days,
      owners: holdersOf(owner, dice),
      ...optional(entry, {
        kind: kinds[number % kinds.length] ?? 1,
        state: stateOf(dice, entry, past),
        applyDate,
        pubNo: `${country}${id}A`,
        pubDate: dayOf(owner, days - 240),
        inventors: Array.from({ length: dice.whole(1, 4) }, () => personName(dice)).join('；'),
        office: abroad ? dice.pick(offices) : '中国',
        agent: dice.pick(agents),
      }),
    }
  }

/**
 * The digit starts the id, and `applyNo` ends with the id. `find` compares all ten digits, so a
 * key from one shelf finds nothing on the other two.
 */
export const patents = shelf(3, '专利信息', make({}))
export const pastPatents = shelf(4, '历史专利信息', make({ past: true }))
export const foreignPatents = shelf(5, '国际专利', make({ abroad: true }))
export type Patent = ReturnType<typeof patents.of>[number]

/** Finds a patent by its `id` or `applyNo`. */
export const patentOf = (key: unknown) => patents.find(key) ?? pastPatents.find(key) ?? foreignPatents.find(key)

export const abstractOf = ({ name }: Patent) =>
  `本申请公开了${name}，包括主体、设于主体内的控制单元以及与控制单元电连接的传感单元。控制单元根据传感单元采集的信号调整工作状态，结构简单，便于维护，能够降低能耗并提高运行的稳定性。`

export const claimsOf = ({ name }: Patent) => [
  `1.${name}，其特征在于，包括主体（1）、控制单元（2）和传感单元（3）。`,
  '2.根据权利要求1所述的方案，其特征在于，所述控制单元（2）可拆卸地安装于所述主体（1）内。',
  '3.根据权利要求2所述的方案，其特征在于，所述传感单元（3）不少于两个，并沿所述主体（1）均匀分布。',
]
