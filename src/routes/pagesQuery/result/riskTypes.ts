import type { Coded } from '@/filter/conditionLists'

/** The year menu goes by the title of the type menu, as the server words it. */
// prettier-ignore
const withYears = ['立案信息', '送达公告', '终本案件', '简易注销', '动产抵押', '股权出质', '双随机抽查', '经营异常', '欠税公告', '抽查检查']

/** What follows from the ticked risk types. All goes by the order of the menu, not by that of the taps. */
export function typeChoice(types: Coded[], codes: ReadonlySet<Coded['code']>) {
  const ticked = types.filter(({ code }) => codes.has(code))
  const name = ticked.at(-1)?.name
  return { name, rts: ticked.map(({ code }) => code), hasYears: name !== undefined && withYears.includes(name) }
}
