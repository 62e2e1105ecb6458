import type { Coded } from '@/filter/conditionLists'

/** The names of the risk types whose records can be filtered by year. The server uses the same names. */
// prettier-ignore
const withYears = ['立案信息', '送达公告', '终本案件', '简易注销', '动产抵押', '股权出质', '双随机抽查', '经营异常', '欠税公告', '抽查检查']

/**
 * The title of the menu for risk types, the codes of the ticked types, and whether the results can be filtered by year.
 * If several types are ticked, the title and the years depend on the one that is last in the menu.
 */
export function typeChoice(types: Coded[], codes: ReadonlySet<Coded['code']>) {
  const ticked = types.filter(({ code }) => codes.has(code))
  const name = ticked.at(-1)?.name
  return { name, rts: ticked.map(({ code }) => code), hasYears: name !== undefined && withYears.includes(name) }
}
