/*
 * Lists the tour's visits to newer kinds of enterprise information, in most cases a list page
 * followed by its detail page. Detail pages differ in what they take: an id, an id under another
 * name, or the whole row. The small functions below fetch the first row of a list, and the visits
 * pick from it what the page needs.
 */
import { notable } from '../../../server/data/enterprises.ts'
import { stockPledges } from '../../../server/data/risks/stockPledges.ts'
import { firstRow, full, line } from '../line'

const { debtor } = notable()
const at = (page: string) => `pagesNewDimension/${page}`

/**
 * The detail page takes the `shopId` of this row, not an `id`.
 */
const shop = () => firstRow('/vqr/manage/info/selectOnlineShopList')
/**
 * One row serves two pages: `expoId` opens the enterprise's exhibition and `centerId` the
 * exhibition centre.
 */
const exhibition = () => firstRow('/vqr/api/v1/datalist/getBuExpoInfoList')
/**
 * Asks for the historical records of `debtor`, in line with the list visit, which expects 历史破产重整
 * with a count.
 */
const bankruptcy = () =>
  firstRow('/vqr/api/v1/datalist/bankruptcyReorganizationPage', { pid: debtor.pid, isHistory: 1 })
const project = () => firstRow('/vqr/api/v1/industry/archProjectInfoPage')
/**
 * Serves three pages: the whole row lists the certificates, the first entry of
 * `personLicenseListBoList` opens one certificate, and the row's own `id` opens the person.
 */
const practitioner = () => firstRow('/vqr/api/v1/industry/getPractitionerList')
/**
 * Returns a function, so the request waits until the query is called. It fits pages whose list
 * rows carry a plain `id`.
 */
const idIn = (path: string) => async () => ({ id: (await firstRow(path)).id })

// prettier-ignore
export default [
  line(at('onlinePromotion/onlinePromotion')),
  line(at('foundTeam/foundTeam')),
  line(at('OnlineStoreInfor/OnlineStoreInfor')),
  line(at('OnlineStoreInfor/detail'), { query: async () => ({ shopId: (await shop()).shopId }) }),
  line(at('exhibitionInfo/exhibitionInfo')),
  line(at('exhibitionInfo/qyDetail'), { query: async () => ({ id: (await exhibition()).expoId }) }),
  line(at('exhibitionInfo/exhibitionDetail'), { query: async () => ({ id: (await exhibition()).centerId }), shows: '国际会展中心' }),
  line(at('bankReorganization/bankReorganization'), { about: debtor, shows: [/历史破产重整\d/, '破申'] }),
  line(at('bankReorganization/detail'), { about: debtor, query: async () => ({ detail: await bankruptcy() }), shows: '关联公告1' }),
  line(at('laborArbitration/laborArbitration')),
  line(at('equityPledge/equityPledge'), { shows: ['股权质押23', '质押股份总数'] }),
  line(at('equityPledge/detail'), { query: () => ({ id: stockPledges.of(full).find(({ pfUnfreezeDate }) => pfUnfreezeDate)!.id }), shows: '部分股份质押给' }),
  line(at('landInformation/landInformation'), { shows: ['地块总数18', '供地总面积'] }),
  line(at('landInformation/detail'), { query: idIn('/vqr/manage/info/getXlbLaLandTransList'), shows: '成交公示' }),
  line(at('storeInformation/storeInformation'), { shows: ['店铺总数21', '营业时间'] }),
  line(at('storeInformation/detail'), { query: async () => ({ detail: await firstRow('/vqr/manage/info/selectShopInfoList') }), shows: '正常营业' }),
  line(at('buildInfor/buildInfor')),
  line(at('buildInfor/detail'), { query: async () => ({ item: await project() }), shows: '技术负责人、质量员' }),
  line(at('buildCredit/buildCredit')),
  line(at('employees/employees'), { shows: '查看全部证书' }),
  line(at('employees/employeeAll'), { query: async () => ({ arr: await practitioner() }), shows: '共6个建筑证书' }),
  line(at('employees/detail'), { query: async () => ({ id: (await practitioner()).personLicenseListBoList[0].id }), shows: '注册建造师' }),
  line(at('employees/personInfo?source=2'), { query: async () => ({ id: (await practitioner()).id }), shows: '居民身份证' }),
]
