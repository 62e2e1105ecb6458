/**
 * Supplies example contacts, enterprises and name suggestions, built once when the module loads.
 * Contacts take the names of their enterprises from the shared list, and the grouped lists reuse
 * the same records. Ids come from one counter, so the order in which contacts are created decides
 * their ids and phone numbers.
 */
export interface Contact {
  id: number
  name: string
  phone: string
  /** The names of the person's enterprises. Missing for a person without enterprises. */
  enterpriseList?: string[]
}

export interface Enterprise {
  title: string
  /** The legal representative. */
  name: string
  /** The registered capital. */
  price: string
  date: string
}

export const enterprises: Enterprise[] = [
  { title: '杭州沐珩光电科技有限公司', name: '顾明轩', price: '1000万元', date: '2015-03-12' },
  { title: '宁波笙漾物流有限公司', name: '顾明轩', price: '500万元', date: '2019-08-26' },
  { title: '南京峤槿医疗器械有限公司', name: '唐若琳', price: '2000万元', date: '2012-11-05' },
]

export const bossEnterList = enterprises.slice(0, 2)

let count = 0
/**
 * `id` is evaluated before `phone`, so the first contact gets id 1 and a phone number ending in
 * 20. Without `theirs`, `enterpriseList` stays undefined.
 */
const contact = (name: string, theirs?: Enterprise[]): Contact => ({
  id: ++count,
  name,
  phone: String(13800000019 + count),
  enterpriseList: theirs?.map(({ title }) => title),
})

export const boss = contact('顾明轩', bossEnterList)
export const friend = { ...contact('安晓雯'), mailbox: 'an@example.com' }

/** Persons (`type` 1) and enterprises (2), grouped by first letter. */
export const indexList = [
  { bossIndex: 'G', childList: [{ type: 1, ...boss }] },
  { bossIndex: 'H', childList: [{ type: 2, ...enterprises[0], name: enterprises[0].title }] },
] as const

// prettier-ignore
const others = { C: ['曹子健', '程欣然'], F: ['方海波'], H: ['韩雪', '何俊杰'], L: ['陆思远', '罗佳琪'], S: ['宋天宇'], W: ['魏春华'], Y: ['叶文静'], Z: ['郑浩然', '钟丽娟'] }

/**
 * `boss` and `friend` are the exported objects themselves, so changing them here changes them
 * there too.
 */
export const bookIndexList: { bossIndex: string; isBoss?: boolean; childList: Contact[] }[] = [
  { bossIndex: '老板', isBoss: true, childList: [boss, contact('唐若琳', enterprises.slice(2))] },
  { bossIndex: 'A', childList: [friend] },
  ...Object.entries(others).map(([bossIndex, names]) => ({ bossIndex, childList: names.map(name => contact(name)) })),
]

export const suggestions = ['光电科技', '新能源', '供应链管理', '信息咨询', '智能装备', '文化传媒'].map(trade => ({
  name: `杭州<em>沐珩</em>${trade}有限公司`,
  logo: '/static/imgs/default.png',
}))
