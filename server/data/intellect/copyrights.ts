import type { Dice } from '../dice.ts'
import { dayOf } from '../enterprises.ts'
import { isShown, nth, optional, shelf, type Entry } from '../shelf.ts'
import { holdersOf } from './rights.ts'

const workKinds = `美术作品 摄影作品 类似制作电影方法创作作品 文字作品 杂技艺术作品 录音作品 音乐作品 录像作品
工程设计图、产品设计图作品 电影作品 图形作品 地图、示意图作品 口述作品 模型作品 戏剧作品 建筑作品 曲艺作品 舞蹈作品 电视作品
其他作品`.split(/\s+/)

const programs = ['客户管理系统', '数据分析平台', '移动办公软件', '仓储调度系统', '在线客服软件', '设备监测平台']
const titles = ['标志', '吉祥物', '宣传片', '产品手册', '四季海报', '主题曲', '包装图案']

/**
 * Larger numbers of days lie further back, so a work is finished first, then published, then
 * registered. With 100 days for the registration, the others are 140 and 190.
 */
function datesOf(dice: Dice, { owner }: Entry) {
  const days = dice.whole(10, 2900)
  return { regDate: dayOf(owner, days), pubDate: dayOf(owner, days + 40), finishDate: dayOf(owner, days + 90) }
}

export const software = shelf(6, '软件著作权', (dice, entry) => {
  const { owner, number, id } = entry
  const dates = datesOf(dice, entry)
  return {
    name: isShown(entry, 1) ? 'R&D 100% C#与C++代码检查软件' : nth(owner.brand, programs, number),
    regNo: `${dates.regDate.slice(0, 4)}SR${id}`,
    owners: holdersOf(owner, dice),
    ...optional(entry, {
      ...dates,
      shortName: programs[number % programs.length].slice(0, 4),
      version: `V${dice.whole(1, 5)}.${dice.whole(0, 3)}`,
    }),
  }
})

/**
 * The kind comes from the first four of `workKinds` in about 80% of cases, otherwise from the
 * whole list, which includes those four again.
 */
export const works = shelf(7, '作品著作权', (dice, entry) => {
  const { owner, number, id } = entry
  const dates = datesOf(dice, entry)
  return {
    name: nth(owner.brand, titles, number),
    regNo: `国作登字-${dates.regDate.slice(0, 4)}-F-${id}`,
    owners: holdersOf(owner, dice),
    ...optional(entry, { ...dates, kind: dice.pick(dice.chance(0.8) ? workKinds.slice(0, 4) : workKinds) }),
  }
})

export type Software = ReturnType<typeof software.of>[number]
export type Work = ReturnType<typeof works.of>[number]
