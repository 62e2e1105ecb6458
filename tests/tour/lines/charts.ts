/*
 * Lists the tour's visits to the chart pages with the texts expected there. The pages at `page`
 * get the enterprise `full` as their query, while the two personal charts get `boss`. Names of a
 * holder and a holding come from the data, so those expectations follow it.
 */
import { sharesHeldBy, sharesOf } from '../../../server/data/shares.ts'
import { boss, full, line } from '../line'

const page = 'pagesFilter/charts/index'
const ofFull = { pid: full.pid, key: '云屿' }
const ofBoss = { pid: boss.personId, key: boss.name }
/**
 * Ten characters are enough to match a label that cuts a long name later than that; a shorter name
 * stays whole. Without any share, reading `holder` throws while the module loads.
 */
const holder = sharesOf(full)[0].holder.name.slice(0, 10)
const held = sharesHeldBy(full)[0].enterprise.name.slice(0, 10)

// prettier-ignore
export default [
  line(page, { query: ofFull, shows: ['法定代表人', '切换'] }),
  line(`${page}?code=equityPenetrate`, { query: ofFull, shows: [holder, held, '切换'] }),
  line(`${page}?code=actualController`, { query: ofFull, shows: full.name }),
  line(`${page}?code=beneficiary`, { query: ofFull, shows: full.name }),
  line(`${page}?code=equityDistribution`, { query: ofFull, shows: '最终收益股份' }),
  line(`${page}?type=gd`, { query: ofFull, shows: holder }),
  line(`${page}?type=gd`, { query: ofFull, taps: ['对外投资'], shows: held }),
  line(`${page}?type=relationShip`, { query: ofFull, shows: '法定代表人' }),
  line('pagesFilter/charts/userCharts?code=userEquity', { query: ofBoss, shows: '%' }),
  line('pagesFilter/charts/userCharts?code=relationship', { query: ofBoss, shows: '法定代表人' }),
  line('pagesFilter/enterpriseMap/enterpriseMap', { shows: '沈知远' }),
]
