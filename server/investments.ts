/*
 * Answers requests for what an enterprise holds of others, and exports menus, filters and row
 * fields for lists about enterprises. Current holdings come from sharesHeldBy, while past ones are
 * made up with dice. The list is filtered, cut into a page and turned into rows. The menus count
 * the holdings before filtering, so a selection doesn't change them.
 */
import { about, type Answers } from './answers.ts'
import { companies, fundCount, type Enterprise } from './data/enterprises.ts'
import { productOf } from './data/products.ts'
import { records } from './data/records.ts'
import { sharesHeldBy } from './data/shares.ts'
import { facet, matching, pageOf, type Filters } from './lists.ts'

/** What an enterprise holds of another one. */
export interface Holding {
  enterprise: Enterprise
  /**
   * In percent, not as a fraction: 50 means half.
   */
  percent: number
  amount: number
}

const investmentsOf = (enterprise: Enterprise, isHistory: boolean): Holding[] =>
  isHistory
    ? records(enterprise, '历史对外投资', dice => {
        // Starts at fundCount, which leaves out the companies at lower indexes.
        const held = companies()[dice.whole(fundCount, companies().length - 1)]
        const percent = dice.whole(1, 9000) / 100
        // The share of the capital, rounded to two decimals: 5.55 percent of 1234 gives 6848.7,
        // rounded to 6849 and divided to 68.49.
        return { enterprise: held, percent, amount: Math.round(held.capital * percent) / 100 }
      })
    : sharesHeldBy(enterprise)

export const statusNames: Record<number, string> = { 1: '存续', 2: '吊销', 3: '注销', 4: '迁出', 8: '停业', 9: '其他' }

/**
 * The filters don't need the amount, so a list without one can use them too.
 */
type Held = Pick<Holding, 'enterprise' | 'percent'>
type Row = Pick<Holding, 'enterprise'>

/** The menus above a list whose rows are about enterprises. */
export const enterpriseFacets = {
  status: (rows: Row[]) => facet(rows, ({ enterprise: { status } }) => [status, statusNames[status]]),
  // Counts by province, city and district, the same three codes that the filters below compare.
  region: (rows: Row[]) =>
    facet(
      rows,
      ({ enterprise: { place } }) => [place.provinceCode, place.provinceName],
      ({ enterprise: { place } }) => [place.cityCode, place.cityName],
      ({ enterprise: { place } }) => [place.districtCode, place.districtName],
    ),
  industry: (rows: Row[]) =>
    facet(
      rows,
      ({
        enterprise: {
          industry: [{ code, name }],
        },
      }) => [code, name],
    ),
}

export const holdingFilters: Filters<Held> = {
  entName: ({ enterprise }, text: string) => enterprise.name.includes(text.trim()),
  // The status may arrive as text, so it is made a number before the strict comparison.
  entStatus: ({ enterprise }, status) => enterprise.status === Number(status),
  industryFirstCode: ({ enterprise }, code) => enterprise.industry[0].code === code,
  provinceCode: ({ enterprise }, code) => enterprise.place.provinceCode === code,
  cityCode: ({ enterprise }, code) => enterprise.place.cityCode === code,
  districtCode: ({ enterprise }, code) => enterprise.place.districtCode === code,
  invInstoFrom: ({ percent }, bound) => percent >= Number(bound),
  // The upper bound is excluded and the lower one included, so a holding of exactly 50 falls in a
  // band from 50 but not in one up to 50.
  invInstoTo: ({ percent }, bound) => percent < Number(bound),
}

/** The fields of a held enterprise that all such lists have. */
export const heldRow = ({ name, pid, logo, industry, status, established, place }: Enterprise) => ({
  childEntName: name,
  childEntPid: pid,
  imgUrl: logo,
  industryFirstCode: industry[0].code,
  industryFirstName: industry[0].name,
  entStatus: status,
  esDateDesc: established,
  provinceName: place.provinceName,
  cityName: place.cityName,
  districtName: place.districtName,
})

/** Products and investors that belong to an enterprise, where there are any. */
export function relatedTo(enterprise: Enterprise) {
  const product = productOf(enterprise)
  return {
    relProductList: product ? [{ id: product.projectId, name: product.projectName }] : null,
    relOrgList: enterprise.number < fundCount ? [{ name: `${enterprise.brand}资本` }] : null,
  }
}

/**
 * The controlling tag needs more than 50 percent; exactly 50 gets none.
 */
const investmentRow = ({ enterprise, percent, amount }: Holding) => ({
  ...heldRow(enterprise),
  ...relatedTo(enterprise),
  tagList: percent > 50 ? [{ type: 20, name: '控股' }] : [],
  invInsto: percent,
  invSubConAm: amount,
})

export const investmentAnswers: Answers = {
  'POST /vqr/api/v1/business/investList': about((enterprise, asked) => {
    const all = investmentsOf(enterprise, asked.isHistory)
    // The history gets its menus along with the list; for current holdings they come from the
    // service below.
    const groupItems = asked.isHistory
      ? { entStatus: enterpriseFacets.status(all), industries: enterpriseFacets.industry(all) }
      : undefined
    return { ...pageOf(matching(all, asked, holdingFilters), asked, investmentRow), groupItems }
  }),

  'POST /vqr/api/v1/business/investListStat': about((enterprise, { selectType, isHistory }) => {
    // selectType counts from 1, so 2 picks the region. A number outside 1 to 3 finds no menu, and
    // the answer is undefined.
    const menu = [enterpriseFacets.status, enterpriseFacets.region, enterpriseFacets.industry][selectType - 1]
    return menu?.(investmentsOf(enterprise, isHistory))
  }),
}
