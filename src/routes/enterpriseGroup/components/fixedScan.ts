// Invented risks for the preview page of a group's risk scan. Each key is the `field` of a tab in `groupAspects`.
const [holding, technology, logistics] = ['星河示例控股集团有限公司', '星河示例科技有限公司', '星河示例物流有限公司']

// prettier-ignore
export const fixedScan = {
  oneSelfRisk: {
    count: '条成员企业自身风险信息',
    groups: [
      { name: '失信被执行人', level: 1, rows: [{ name: logistics, count: 2, text: '因<em>有履行能力而拒不履行</em>被列为失信被执行人' }] },
      { name: '行政处罚', level: 2, rows: [{ name: holding, count: 3, text: '因<em>发布虚假广告</em>受到行政处罚' }, { name: technology, count: 1 }] },
    ],
  },
  historyRisk: {
    count: '条成员企业历史风险信息',
    groups: [
      { name: '被执行人', rows: [{ name: holding, count: 4 }, { name: logistics, count: 1 }] },
      { name: '经营异常', rows: [{ name: technology, count: 1, text: '曾因<em>未按期公示年度报告</em>被列入经营异常名录' }] },
    ],
  },
  tipsRisk: {
    count: '条成员企业提示风险信息',
    groups: [
      { name: '法定代表人变更', level: 4, rows: [{ name: technology, count: 1, text: '法定代表人变更为<em>沈知远</em>' }] },
      { name: '注册资本变更', level: 4, rows: [{ name: holding, count: 2 }, { name: logistics, count: 1 }] },
    ],
  },
  newsRisk: {
    count: '条成员企业敏感舆情信息',
    news: [
      { title: '星河示例物流多地网点延误，客户投诉增多', emotion: 3, source: '示例财经', newsTime: '2小时前', entName: logistics },
      { title: '星河示例科技一款应用被要求限期整改', emotion: 3, source: '示例日报', newsTime: '3天前', entName: technology },
    ],
  },
}
