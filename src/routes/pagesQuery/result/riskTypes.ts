import type { Coded } from '@/filter/conditionLists'

/** The types of risks for which the menu for years shows, by the server's names. */
// prettier-ignore
const withYears = ['立案信息', '送达公告', '终本案件', '简易注销', '动产抵押', '股权出质', '双随机抽查', '经营异常', '欠税公告', '抽查检查']

/**
 * The menu's title, the codes to send, and whether years can be chosen. The title and the years depend on the lowest
 * ticked type in the menu, not on the type that was tapped last.
 */
export function typeChoice(types: Coded[], codes: ReadonlySet<Coded['code']>) {
  const ticked = types.filter(({ code }) => codes.has(code))
  const name = ticked.at(-1)?.name
  return { name, rts: ticked.map(({ code }) => code), hasYears: name !== undefined && withYears.includes(name) }
}
