/*
 * Holds the icon grids of an enterprise's detail page as compact text tables, one per section, and
 * turns each into a list of cells. The tables are parsed once, when the module loads, so the
 * counts in them are constants. The order of the lines is the order of the cells.
 */
import { contentBase } from '@/config/settings'

interface DimensionIconCell {
  /** The address of the icon. */
  img: string
  name: string
  /**
   * Kept as text, so that a missing count stays empty and differs from "0".
   */
  num: string
  /** The text of the small label at the bottom of the cell, such as "历史 16". */
  content: string
  /** Whether there are no current records of this kind. The cell is then grey. */
  isHistory: boolean
}

/**
 * Reads cells from a text. Each line has a cell's name, icon, count and label, such as "股东信息 gdxx 120 历史 16". Count and
 * label may be missing.
 */
const cells = (lines: string): DimensionIconCell[] =>
  lines
    .trim()
    .split('\n')
    .map(line => {
      // Splits at every single space, so a name can't contain one and two spaces in a row would
      // shift the columns. "股东信息 gdxx 120 历史 16" gives the count "120" and the rest, "历史" and
      // "16", which is joined again as the label. A label needs a count before it, or its first
      // word would be taken for the count.
      const [name, icon, num = '', ...chip] = line.trim().split(' ')
      return {
        img: `${contentBase}/imgs/detail/icon/${icon}.png`,
        name,
        num,
        content: chip.join(' '),
        isHistory: !Number(num),
      }
    })

/**
 * A line without a count, such as "企业年报 qynb", is grey just like one with the count 0, since
 * `Number('')` is 0 too.
 */
export const basicInfoList = cells(`
  工商信息 gsxx 1
  股东信息 gdxx 120 历史 16
  法定代表人 fddbr 1 历史 1
  主要成员 zycy 5 历史 14
  对外投资 dytz 3 历史 51
  变更记录 bgxx 26
  企业年报 qynb
  工商自主公司 gszzgs 2
  分支机构 fzjg 1
  最终受益人 zzsyr 0
  实际控制人 sjkzr 3
  招聘 zp
  关联方认定 glfwd 0
  协同股东 xtgd 2
  控制企业 kzqy 53
  间接持股企业 jjcgqy 3
  财务数据 cwsj 1
  新闻舆情 xwyq 5 近一月 3
  全球关联企业 qqglqy
  疑似关系 ysgx 3
`)

export const lawList = cells(`
  司法案件 sfaj 5
  失信被执行人 sxbzxr 120
  被执行人 bzxr 3 历史 47
  限制高消费 xzgxf
  终本案件 zbaj 0
  裁决文书 cjws 19 历史 23
  立案信息 laxx 12 历史 42
  开庭公告 ktgg 3 近一月 2
  法院公告 fwgg 12
  送达公告 sdgg 53
  破产重整 pccz 53
  股权冻结 gqdj 0
  司法拍卖 sfpw 8
  询价评估 xjpg 8
  诉前调节 sqtj 12
  限制出境 xzcj 26
  财产悬赏公告 ccxsgg 0
`)

export const riskList = cells(`
  合同违约 htwy 1
  竞争风险 jzfx
  合作风险 hzfx 19
  行政处罚 xzcf 19 历史 57
  经营异常 jyyc 53 历史 55
  严重违法 yzwfhs 0
  环保处罚 hbcf 3
  欠税公告 qsgg 0
  税收违法 sswf
  黑名单 hmd 5
  担保信息 dbxx
  股权出质 fqcz
  股权质押 gqzy 12
  动产抵押 dcdy
  土地抵押 tddy 26
  简易注销 jyzx 12
  注销备案 zxba
  清算信息 qsxx 2
  劳动仲裁 ldzc 34
  政府约谈 zfyt 3
  软件违规 rjwg 34
  未准入境 wzrj 120
  产品召回 cpzh 3
  公司催告 gscg 0
`)

export const propertyList = cells(`
  商标信息 sbxx 8 已注册 27
  商标文书 sbws
  专利信息 zlxx 1 发明授权 6
  国际专利 gjzl 53
  集成电路分布 jcdlfb 19
  著作权 zzq 53
  备案网站 bawz 8
  标准信息 bzxx 19
  APP/小程序 appxcx 120
  微信/微博 wxwb 26
  抖音/快手 ksdy 5
  商业特许经营 sytxjy 53
  知识产权出质 zscqcz
`)

export const operateList = cells(`
  招投标 ztb 19 近一月 5
  纸质证书 zzzs 19
  竞争对手 jzds 1
  求职背调 qzbd 0
  进出口信用 jckxy 26
  信用评价 xypj
  土地信息 tddy 0
  债券信息 zqxx 34
  行政许可 xzxkzs 26 历史 23
  抽查检查 ccjc 0
  产品抽查 cpcc 8
  经营商品 jysp 19
  公募基金 gmjj
  电信许可 dxxk 34
  供应商 gys
  客户 kh 0
  广告审查 ggsc 12
  双随机抽查 ssjcc 26
  纳税人资质 nsrzz 34
  产权交易 cqjy
  资产拍卖 zcpm 12
  附近企业 fjqy 0
  企业评分 qypf 0
  同业分析 tyfx 0
  食品安全 spaq 120
  假冒化妆品 jmhzp 26
  上榜榜单 sbbd 8
  荣誉 ry
  游戏审批 yxsp 3
`)

export const enterpriseList = cells(`
  融资信息 rzxx 1
  核心人员 hxry 8
  企业业务 qyyw 8
  竞品信息 jpxx 34
  投资机构 tzjg 0
  私募基金 smjj 0
  私募基金管... smjjgl 120
  科技成果 kjcg 19
  政府公告 zfgg 3
  政府奖励项目 zfjlxm
  企业公告 qygg 0
`)

/**
 * Some names also occur in the lists above, such as "股东信息", here with another icon, so a name
 * alone doesn't identify a cell.
 */
export const historyList = cells(`
  工商信息 gsxxcs
  法定代表人 fddbrcs
  对外投资 dwtz 34
  股东信息 gdxxcs
  股东镜像 gdjx 12
  主要人员 zyrycs
  经营异常 jyyccs 2
  环保处罚 hbcf 0
  严重违法 yzwfcs 0
  欠税公告 qsggcs 53
  失信被执行人 sxbzxrcs 19
  被执行人 bzxrcs 34
  终本案件 zbajcs 0
  限制高消费 xzgxfcs 0
  破产重整 pccz 0
  诉前调解 sqtj 3
  立案信息 laxx 53
  法院公告 zfgg 0
  送达公告 sdgghs 120
  裁判文书 cjws 1
  行政处罚 xzcfcs
  动产抵押 dcdycs
  土地抵押 tddy 3
  开庭公告 ktgg 3
  行政许可 xzxk 34
  抽查检查 ccjccs 26
  股权出质 gqczcs 120
  股权冻结 gqdjcs 53
  知识产权出质 zscqczcs 12
  商标信息 sbxxcs 19
  专利信息 zlxxcs
  荣誉 rycs
  备案网站 bawzcs
  双随机抽查 ssjcccs 0
`)
