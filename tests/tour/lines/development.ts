/*
 * Lists the tour's visits to the development tabs of an enterprise and to the pages for one news
 * item, ranking and product. Tab visits choose their tab by `sel`, and financing is visited again
 * for `bank`. The single pages get an id from the data or a row from the API, so they follow
 * changes in the sample data.
 */
import { oddReports } from '../../../server/data/business/news.ts'
import { productOf } from '../../../server/data/business/products.ts'
import { bank, firstRow, full, line } from '../line'

const develop = 'pagesDevelop/developInfo/developInfo'
/**
 * The ranking page receives this whole row as `listName`, despite the field's name.
 */
const firstRanking = () => firstRow('/vqr/api/v1/development/getBillboardInfo')

// prettier-ignore
export default [
  line(`${develop}?sel=0`, { shows: [/共\d+条荣誉信息/, '高新技术企业', '有效期限'] }),
  line(`${develop}?sel=0&selIndex=1`, { shows: [/共\d+条荣誉信息/, '截止日期'] }),
  line(`${develop}?sel=1`, { shows: [/共\d+条新闻舆情信息/, '发布于'] }),
  line(`${develop}?sel=2`, { shows: [/共\d+条企业公告信息/, '股票代码'] }),
  line(`${develop}?sel=3`, { shows: [/共\d+条上榜榜单信息/, '企业500强'] }),
  line(`${develop}?sel=4`, { shows: [/共\d+条竞品信息/, '关联企业'] }),
  line(`${develop}?sel=5`, { shows: [/共\d+个企业业务信息/, '云屿云平台'] }),
  line(`${develop}?sel=6`, { shows: [/共\d+个核心人员/, '首席科学家'] }),
  line(`${develop}?sel=7`, { shows: ['B轮', '新闻来源'] }),
  line(`${develop}?sel=7`, { as: 'bank', about: bank, shows: '定向增发' }),
  line('pagesDevelop/news/news', { query: { id: `${full.number}-${oddReports.illustrated}` }, shows: ['经营现金流', '收藏新闻'] }),
  line('pagesDevelop/billboard/billboard', { query: async () => ({ listName: await firstRanking() }), shows: full.name }),
  line('pagesDevelop/business/detail', {
    query: { projectId: productOf(full)!.projectId, pid: full.pid },
    shows: ['云屿云平台简介', '估值金额', '首席科学家', '来源：', '关联企业'],
  }),
]
