export interface Industry {
  code: string
  name: string
  pcode: string
  children: Industry[] | null
  /** `words` are used in the names of the industry's enterprises. `scope` is their business scope. */
  words: string[]
  scope: string
}

// The national classification of industries: sections, divisions and groups. A group's line also has words for the
// names of its enterprises, and their business scope.
const table = `
A 农、林、牧、渔业
 01 农业
  014 蔬菜、食用菌及园艺作物种植 | 农业科技 生态农业 | 蔬菜种植；水果种植；农产品销售
 04 渔业
  041 水产养殖 | 水产 渔业 | 水产养殖；水产品批发
B 采矿业
 10 非金属矿采选业
  101 土砂石开采
C 制造业
 14 食品制造业
  141 焙烤食品制造 | 食品 | 食品生产；食品销售；食品互联网销售
 26 化学原料和化学制品制造业
  265 合成材料制造 | 新材料 | 新材料技术研发；合成材料制造；合成材料销售
 35 专用设备制造业
  358 医疗仪器设备及器械制造 | 医疗器械 | 第二类医疗器械生产；医疗器械销售
 38 电气机械和器材制造业
  384 电池制造 | 新能源 储能科技 | 电池制造；储能技术服务；新能源技术研发
 39 计算机、通信和其他电子设备制造业
  397 电子器件制造 | 微电子 光电科技 | 集成电路制造；电子元器件零售；光电子器件销售
D 电力、热力、燃气及水生产和供应业
 44 电力、热力生产和供应业
  441 电力生产 | 电力 | 太阳能发电技术服务；发电业务
E 建筑业
 47 房屋建筑业
  471 住宅房屋建筑 | 建设工程 | 房屋建筑工程施工；建筑劳务分包
 50 建筑装饰、装修和其他建筑业
  501 建筑装饰和装修业 | 装饰设计 | 住宅室内装饰装修；建材销售
F 批发和零售业
 51 批发业
  517 机械设备、五金产品及电子产品批发 | 贸易 供应链管理 | 机械设备销售；五金产品批发；货物进出口
 52 零售业
  521 综合零售 | 商贸 | 日用百货销售；食品销售；互联网销售
G 交通运输、仓储和邮政业
 54 道路运输业
  543 道路货物运输 | 物流 | 道路货物运输；国内货物运输代理
 59 装卸搬运和仓储业
  599 其他仓储业 | 仓储 | 普通货物仓储服务；装卸搬运
H 住宿和餐饮业
 62 餐饮业
  621 正餐服务 | 餐饮管理 | 餐饮服务；餐饮管理
I 信息传输、软件和信息技术服务业
 64 互联网和相关服务
  642 互联网信息服务 | 网络科技 | 互联网信息服务；网络技术服务；数字内容制作
 65 软件和信息技术服务业
  651 软件开发 | 科技 软件 智能科技 | 软件开发；人工智能应用软件开发；信息系统集成服务
  655 信息处理和存储支持服务 | 数据科技 云计算 | 数据处理和存储支持服务；云计算装备技术服务
J 金融业
 66 货币金融服务
  662 货币银行服务
 67 资本市场服务
  673 非公开募集证券投资基金 | 股权投资 | 以私募基金从事股权投资、投资管理、资产管理等活动
K 房地产业
 70 房地产业
  702 物业管理 | 物业服务 | 物业管理；停车场服务
L 租赁和商务服务业
 72 商务服务业
  722 综合管理服务 | 企业管理 | 企业管理；企业总部管理；供应链管理服务
  725 广告业 | 文化传媒 | 广告设计、代理；广告制作；广告发布
M 科学研究和技术服务业
 73 研究和试验发展
  734 医学研究和试验发展 | 生物科技 医药科技 | 医学研究和试验发展；生物化工产品技术研发
 74 专业技术服务业
  745 质检技术服务 | 检测技术 | 检验检测服务；计量技术服务
N 水利、环境和公共设施管理业
 77 生态保护和环境治理业
  772 环境治理业 | 环保科技 | 水污染治理；环境保护监测；固体废物治理
O 居民服务、修理和其他服务业
 80 居民服务业
  801 家庭服务 | 家政服务 | 家政服务；养老服务
P 教育
 83 教育
  839 技能培训、教育辅助及其他教育 | 教育科技 | 教育咨询服务；业务培训
Q 卫生和社会工作
 84 卫生
  842 基层医疗卫生服务 | 健康管理 | 健康咨询服务；诊所服务
R 文化、体育和娱乐业
 87 广播、电视、电影和录音制作业
  873 影视节目制作 | 影视文化 | 影视制作；文化艺术交流活动策划
S 公共管理、社会保障和社会组织
 95 群众团体、社会团体和其他成员组织
  952 社会团体
T 国际组织`

/** The industries as the filters show them: sections with divisions with groups. */
export const industries: Industry[] = []

for (const line of table.trim().split('\n')) {
  const [title, words, scope = ''] = line.split(' | ')
  const [, indent, code, name] = /^( *)(\w+) (.+)$/.exec(title)!
  const parent = [undefined, industries.at(-1), industries.at(-1)?.children?.at(-1)][indent.length]
  const industry = { code, name, pcode: parent?.code ?? '', children: null, words: words?.split(' ') ?? [], scope }
  if (parent) (parent.children ??= []).push(industry)
  else industries.push(industry)
}

/** An enterprise's industry: its section, division and group. */
export type IndustryPath = [Industry, Industry, Industry]

export const industryPaths = industries.flatMap(section =>
  (section.children ?? []).flatMap(division =>
    (division.children ?? []).map((group): IndustryPath => [section, division, group]),
  ),
)

export const industryOf = (group: string) => industryPaths.find(([, , { code }]) => code === group)!
