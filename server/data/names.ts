import type { Dice } from './dice.ts'

const surnames = [
  ...'王李张刘陈杨黄赵吴周徐孙马朱胡郭何林高罗郑梁谢宋唐许韩冯邓曹彭曾肖田董潘袁蔡蒋余于杜叶程魏苏吕丁任沈姚卢姜崔钟谭陆汪范金石廖贾夏韦付方白邹孟熊秦邱江尹薛闫段雷侯龙史陶黎贺顾毛郝龚邵万钱严覃武戴莫孔向汤',
  '欧阳',
  '上官',
]
const first = [...'志建文明国伟晓海丽雪思子雨佳宇浩梓欣一俊美春秀玉立金成世永德光天远']
const second = [...'华强军平勇芳敏静涛超磊洋艳娟杰娜霞飞鹏辉玲桂英凯健波宁然轩涵琪航远诚']

export const personName = (dice: Dice) =>
  dice.pick(surnames) + (dice.chance(0.75) ? dice.pick(first) : '') + dice.pick(second)

// prettier-ignore
const brandStart = Object.entries({ 澄: 'cheng', 岚: 'lan', 栖: 'qi', 桐: 'tong', 霁: 'ji', 瀚: 'han', 昱: 'yu', 沐: 'mu', 砚: 'yan', 黛: 'dai', 芷: 'zhi', 棠: 'tang', 溯: 'su', 霖: 'lin', 珩: 'heng', 笙: 'sheng', 槿: 'jin', 漾: 'yang', 峤: 'qiao' })
// prettier-ignore
const brandEnd = Object.entries({ 川: 'chuan', 野: 'ye', 溪: 'xi', 舟: 'zhou', 原: 'yuan', 石: 'shi', 禾: 'he', 岭: 'ling', 湾: 'wan', 庭: 'ting', 禹: 'yu', 森: 'sen', 遥: 'yao', 枫: 'feng', 帆: 'fan', 岸: 'an', 屏: 'ping', 朴: 'pu' })

/** A made-up brand name. `latin` is its spelling in Latin letters, for example for the web address. */
export function brand(dice: Dice) {
  const [start, latinStart] = dice.pick(brandStart)
  const [end, latinEnd] = dice.pick(brandEnd)
  return { name: start + end, latin: latinStart + latinEnd }
}

const roadStart = [...'文锦望青云星湖山学春秋和新东西南']
// prettier-ignore
const roadEnd = ['苑路', '晖路', '澜街', '竹路', '江大道', '桥路', '府街', '林路', '泽路', '岸街', '港路', '源路', '渡街']

/** A name for a road. The numbers from 0 to 207 give different names. */
export const road = (number: number) =>
  roadStart[number % roadStart.length] + roadEnd[Math.floor(number / roadStart.length) % roadEnd.length]
