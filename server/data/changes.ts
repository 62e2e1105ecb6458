import { daysAgo } from './dates.ts'
import type { Dice } from './dice.ts'
import { notable, type Enterprise } from './enterprises.ts'
import { industryPaths } from './industries.ts'
import { brand, personName, road } from './names.ts'
import { records } from './records.ts'

/** A change in the register. Texts are HTML in which the new is marked. */
export interface Change { type: number; typeName: string; date: string; before: string; after: string }

const people = (dice: Dice, count: number) => Array.from({ length: count }, (_, place) => personName(dice) + (place ? '' : '*')).join('；')
const scope = (dice: Dice) => dice.some(industryPaths, 8).map(([,, { scope, name }]) => scope || name).join('；')

const kinds: [type: number, name: string, text: (dice: Dice, enterprise: Enterprise) => string][] = [
  [1, '法定代表人变更', dice => people(dice, 1)],
  [2, '高级管理人员备案', dice => people(dice, dice.whole(3, 9))],
  [3, '名称变更', (dice, { place, industry }) => `${place.short}${brand(dice).name}${industry[2].words[0] ?? ''}有限公司`],
  [4, '地址变更', (dice, { place }) => `${place.label}${road(dice.whole(0, 207))}${dice.whole(1, 900)}号`],
  [5, '经营范围变更', scope],
  [6, '注册资本变更', dice => `${dice.whole(1, 90) * 100}万元人民币`],
  [7, '投资人变更', dice => people(dice, dice.whole(1, 4)).replace('*', '')],
]

const marked = (text: string) => `<span style="color:#E0352B">${text}</span>`

/** The latest changes of the fullest enterprise: a long one, and one that must stay plain text. */
const latest: ((dice: Dice) => Partial<Change>)[] = [
  dice => ({ type: 2, typeName: kinds[1][1], before: people(dice, 40), after: marked(people(dice, 45)) }),
  () => ({ type: 5, typeName: kinds[4][1], after: '包装印刷<script>window.changeScript = true</script><img src="x" onerror="window.changeScript = true">' }),
]

/** The changes of an enterprise, latest first. */
export const changesOf = (enterprise: Enterprise) => records(enterprise, '变更记录', (dice, number): Change => {
  const [type, typeName, text] = dice.pick(kinds)
  return {
    type, typeName, date: daysAgo(number * 97 + dice.whole(5, 90)), before: text(dice, enterprise), after: marked(text(dice, enterprise)),
    ...enterprise === notable().full && latest[number]?.(dice),
  }
})

/** Values that no longer hold, by the change that ended them. */
export const formerValuesOf = (enterprise: Enterprise) => [['历史名称', 3], ['历史法定代表人', 1], ['历史注册资本', 6], ['历史地址', 4], ['历史经营范围', 5]]
  .map(([title, type]) => ({ title, changes: changesOf(enterprise).filter(change => change.type === type) }))
  .filter(({ changes }) => changes.length)
