/**
 * The recent searches of the sample account when the server starts. Each key is the `subType` of a kind of search. Its
 * value has the searched words, newest first.
 */
const words = {
  1: '云屿科技 安澜银行 软件开发 欧阳 新能源 上海市浦东新区 生物科技 物流 脚本印务 光电科技 杭州市西湖区 建设工程 网络科技 医疗器械',
  // Enough words for three rows of chips.
  3: '负重 买卖合同纠纷 合肥负重建材有限公司 云屿科技 劳动争议 发布虚假广告 杜鹏 税务局 安澜银行',
  // Enough words for more than five rows of chips.
  6: `客户管理系统 云屿 杭州云屿科技集团股份有限公司 数据分析平台 临江工业技术研究院 移动办公软件 吉祥物 澄湖创新设计中心
    仓储调度系统 代码检查软件 东岚职业技术大学 在线客服软件 四季海报 合肥负重建材有限公司 设备监测平台 产品手册 包装图案 主题曲`,
  7: '数据采集装置 云屿 图像识别',
  8: '项目 科技创新 杭州 稳岗就业',
  9: '云屿 优选 砚石',
  10: '安澜 云屿 战略合作',
  11: '云屿科技 发布虚假广告 税务局 安澜银行 杜鹏',
  12: '安澜银行 杜鹏 贸易有限公司',
  13: '滨江 合肥 公园',
  14: '云屿 买卖合同纠纷 合肥负重建材有限公司 劳动争议 安澜银行 杜鹏 申请破产清算 侵害商标权纠纷 建设工程施工合同纠纷 民终',
  16: '安澜银行 建材 科技有限公司',
  17: '欧阳 万文琪 杜鹏 曾欣娟 田立军',
  // The search for property clues, with enough words for three rows of chips.
  29: '负重 云屿科技 安澜银行 合肥负重建材有限公司 建设工程 杜鹏 新能源 物流 生物科技 万文琪',
}

export const firstSearches = Object.entries(words).flatMap(([subType, text]) =>
  text.split(/\s+/).map(key => ({ subType: Number(subType), key })),
)
