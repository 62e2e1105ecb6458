// The menus, filters and fields that several lists of enterprises share.
import { fundCount, type Enterprise } from './data/enterprises.ts'
import { productOf } from './data/business/products.ts'
import { facet, type Filters } from './lists.ts'

/** The shares that somebody holds in `enterprise`. `amount` is in 10,000 yuan. */
export interface Holding {
  enterprise: Enterprise
  percent: number
  amount: number
}

export const statusNames: Record<number, string> = { 1: '存续', 2: '吊销', 3: '注销', 4: '迁出', 8: '停业', 9: '其他' }

type Held = Pick<Holding, 'enterprise' | 'percent'>
type Row = Pick<Holding, 'enterprise'>

/** The options of the filter menus above a list of enterprises, with their counts. */
export const enterpriseFacets = {
  status: (rows: Row[]) => facet(rows, ({ enterprise: { status } }) => [status, statusNames[status]]),
  region: (rows: Row[]) =>
    facet(
      rows,
      ({ enterprise: { place } }) => [place.provinceCode, place.provinceName],
      ({ enterprise: { place } }) => [place.cityCode, place.cityName],
      ({ enterprise: { place } }) => [place.districtCode, place.districtName],
    ),
  industry: (rows: Row[]) => facet(rows, ({ enterprise: { industry } }) => [industry[0].code, industry[0].name]),
}

export const holdingFilters: Filters<Held> = {
  entName: ({ enterprise }, text: string) => enterprise.name.includes(text.trim()),
  entStatus: ({ enterprise }, status) => enterprise.status === Number(status),
  industryFirstCode: ({ enterprise }, code) => enterprise.industry[0].code === code,
  provinceCode: ({ enterprise }, code) => enterprise.place.provinceCode === code,
  cityCode: ({ enterprise }, code) => enterprise.place.cityCode === code,
  districtCode: ({ enterprise }, code) => enterprise.place.districtCode === code,
  invInstoFrom: ({ percent }, bound) => percent >= Number(bound),
  invInstoTo: ({ percent }, bound) => percent < Number(bound),
}

/** The fields of an enterprise in lists of the enterprises that somebody owns in part. */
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

/**
 * The product for which an enterprise has raised money, and the investment institution that it runs. Each is null if
 * there is none.
 */
export function relatedTo(enterprise: Enterprise) {
  const product = productOf(enterprise)
  return {
    relProductList: product ? [{ id: product.projectId, name: product.projectName }] : null,
    relOrgList: enterprise.number < fundCount ? [{ name: `${enterprise.brand}资本` }] : null,
  }
}
