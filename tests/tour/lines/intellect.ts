/*
 * Lists the tour's visits to the lists and detail pages of intellectual property. List visits are
 * generated from tab numbers, and some are made again as part of a group, where the owning
 * enterprise must appear. Detail pages get an id through `record` or `app`, or a whole row through
 * `row`, depending on what the page reads.
 */
import { apps } from '../../../server/data/intellect/apps.ts'
import { applets } from '../../../server/data/intellect/channels.ts'
import { foreignPatents, patents } from '../../../server/data/intellect/patents.ts'
import { standards } from '../../../server/data/intellect/standards.ts'
import { trademarks } from '../../../server/data/intellect/trademarks.ts'
import { firstRow, full, line } from '../line'

/**
 * The value after `sel=` may bring a second parameter along: '10&selIndex=1' becomes
 * `?sel=10&selIndex=1`.
 */
const lists = 'pagesIntelle/eltappsd/eltappsd'
/**
 * For pages that take the whole record, as `arr` or `item`, instead of an id.
 */
const row = (service: string) => firstRow(`/vqr/api/v1/datalist/${service}`)

/**
 * The query for the page of a record. Record 0 of the enterprise `full` has all sections. Record 4 lacks everything
 * that can be missing. Standard 3 was withdrawn and belongs to a group, so it also fills the fields for these facts.
 */
const record =
  (shelf: { of(owner: typeof full): { id: string }[] }, number = 0) =>
  () => ({ id: shelf.of(full)[number].id })
/**
 * Spread before `shows`. The value in the store is what sets such a visit apart from a plain one:
 * tab 11 is opened both ways.
 */
const inGroup = { as: 'in a group', store: { vuex_group: '1' } }
/**
 * The app page reads its id from `obj.appId`, so `record`, which returns a plain `id`, does not
 * fit here. The outer call chooses the app and the inner one reads its id.
 */
const app = (number: number) => () => ({ obj: { appId: apps.of(full)[number].id } })

// prettier-ignore
export default [
  ...[0, 1, 2, 3, 5, 6, 8, 9, 10, 11].map(sel => line(`${lists}?sel=${sel}`)),
  ...[2, 6, 11].map(sel => line(`${lists}?sel=${sel}&selIndex=1`)),
  ...['4', '7', '10&selIndex=1'].map(sel => line(`${lists}?sel=${sel}`, { ...inGroup, shows: '所属企业' })),
  line(`${lists}?sel=11`, { ...inGroup, shows: ['所属企业', '共36条'] }),
  line('pagesIntelle/appbrand/detail', { query: record(trademarks), shows: '商标转让公告' }),
  line('pagesIntelle/appbrand/detail', { as: 'sparse', query: record(trademarks, 4), shows: full.name }),
  line('pagesIntelle/patentdetail/detail', { query: record(patents), shows: '实质审查的生效' }),
  line('pagesIntelle/patentdetail/detail', { as: 'sparse', query: record(patents, 4), shows: full.name }),
  line('pagesIntelle/apppatent/apppatentdetail', { query: record(foreignPatents), shows: '其特征在于' }),
  line('pagesIntelle/appmessa/appmessagedetail', { query: record(standards, 3), shows: full.name }),
  line('pagesIntelle/wechatAccount/wechatAccount', { query: record(applets), shows: full.name }),
  line('pagesIntelle/eltappsd/detail', { query: app(0), shows: '应用总下载量' }),
  line('pagesIntelle/applist/applist?type=ios'),
  line('pagesIntelle/rjCopyright/rjCopyright', { query: async () => ({ arr: await row('getInCopyrightSoftwareList') }), shows: full.name }),
  line('pagesIntelle/zpCopyright/zpCopyright', { query: async () => ({ arr: await row('getInCopyrightWorksList') }), shows: '国作登字' }),
  line('pagesIntelle/wblog/wblog', { query: async () => ({ item: await row('getWeiboInfoList') }), shows: full.name }),
  line('pagesIntelle/fileview/fileview', { query: { item: { type: '1', src: [] } }, shows: '预览' }),
  line('pagesIntelle/appwork/detail', { shows: '示例作品' }),
  line('pagesIntelle/appwxsd/detail', { shows: '第三方网站' }),
]
