// The exhibitions in the sample data. Each exhibition is in the lists of all enterprises that took part in it.
import { daysAgo, yearOf } from '../dates.ts'
import { Dice, groupBy, once } from '../dice.ts'
import { companies, notable, type Enterprise } from '../enterprises.ts'
import { brand, personName, road } from '../names.ts'
import { placeName, places } from '../places.ts'
import { mayBeDrawnIn } from '../risks/litigants.ts'

const themes = ['智能制造', '数字经济', '绿色建材', '消费电子', '医疗器械', '新能源', '食品包装', '文化创意']
const overview =
  '展馆集展览、会议、餐饮和商务配套于一体，设有多个无柱展厅和室外展场，可同时举办多场大型展会。地铁与多条公交线路直达，地下车库与货运通道分开设置，布展车辆可驶入各展厅。'

/** The exhibition halls. The first has three pictures, the second has one, the third has none, and so on. */
export const halls = once(() =>
  places.slice(0, 6).map((place, number) => {
    const dice = new Dice('hall', number)
    const centerName = `${place.label}国际会展中心`
    const views = ['外景', '主展厅', '会议中心'].slice(0, [3, 1, 0][number % 3])
    return {
      centerId: String(number + 1),
      centerName,
      imgOssIds: views.map(view => `/web/hall/${encodeURIComponent(view)}.svg,`).join(''),
      city: `${place.short}市`,
      ...(number !== 2 && {
        district: place.label.slice(place.short.length),
        address: `${placeName(place)}${road(number)}1号`,
        contact: personName(dice),
        mobile: `154${dice.digits(8)}`,
        fax: `${place.areaCode}-${dice.digits(8)}`,
        email: `hall${number + 1}@example.com`,
        website: '/web/site',
        centerArea: dice.whole(4, 30) * 10_000,
        centerDesc: overview.repeat(number ? 1 : 3),
      }),
    }
  }),
)

export interface Exhibitor {
  name: string
  /** Undefined if the exhibitor has no profile. */
  enterprise?: Enterprise
}

/** The number of exhibitions that the sample enterprise `notable().full` has been to. They are the latest ones. */
const AT_FULL = 14

function exhibition(number: number) {
  const { full } = notable()
  const dice = new Dice('exhibition', number)
  const days = 10 + number * 12
  const theme = themes[number % themes.length]
  const hall = halls()[number % halls().length]
  const drawn = Array.from({ length: dice.whole(14, 40) }, () => dice.pick(companies()))
  const known = new Set([
    ...(number < AT_FULL ? [full] : []),
    ...drawn.filter(enterprise => enterprise !== full && mayBeDrawnIn(enterprise, days)),
  ])
  const exhibitors: Exhibitor[] = [...known].map(enterprise => ({ name: enterprise.name, enterprise }))
  exhibitors.splice(2, 0, { name: `香港${brand(dice).name}贸易行` })
  const introduction = `本届展会汇集${theme}领域的整机、部件与服务企业，同期举办行业论坛、新品发布会和采购对接会。`
  const fields = {
    expoId: String(number + 1),
    expoName: `${yearOf(days)}年第${200 - number}届${theme}博览会`,
    endDate: daysAgo(days - 2),
    ...(number !== 4 && {
      expoProject: `${theme}，链接未来`,
      expoDesc: number % 3 ? introduction : introduction + overview,
      website: '/web/site',
      startDate: daysAgo(days),
      expoCenter: hall.centerName,
      centerId: hall.centerId,
    }),
  }
  return { ...fields, exhibitors }
}

/** All exhibitions, newest first. */
export const exhibitions = once(() => Array.from({ length: 160 }, (_, number) => exhibition(number)))

export type Exhibition = ReturnType<typeof exhibition>

const visits = once(() =>
  groupBy(
    exhibitions().flatMap(fair => fair.exhibitors.map(({ enterprise }) => ({ enterprise, fair }))),
    visit => visit.enterprise,
  ),
)

export const exhibitionsOf = (enterprise: Enterprise) => (visits().get(enterprise) ?? []).map(({ fair }) => fair)
