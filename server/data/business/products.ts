import { Dice, groupBy, once, remembered } from '../dice.ts'
import { ageOf } from '../dates.ts'
import { companies, dayOf, enterprises, type Enterprise } from '../enterprises.ts'
import { brand } from '../names.ts'
import { distinctionsOf } from '../profile/distinctions.ts'
import { recordCount } from '../records.ts'

/** A product of an enterprise. All other details are generated from these two fields. */
export interface Product {
  owner: Enterprise
  number: number
}

const kinds = ['管家', '优选', '智联', '助手', '商城', '在线', '通']
const tags = ['企业服务', '产业互联网', '数字化', '供应链', '智能硬件', '本地生活']

/** The products of an enterprise. If it has raised money, it has at least the product for which it did so. */
export const productsOf = remembered((owner: Enterprise) => {
  const length = Math.max(recordCount(owner, '企业业务'), distinctionsOf(owner).round ? 1 : 0)
  return Array.from({ length }, (_, number): Product => ({ owner, number }))
})

const productIdOf = ({ owner, number }: Product) => `p${owner.number}${number ? `-${number}` : ''}`

export function findProduct(projectId: unknown): Product | undefined {
  const [, owner, number = 0] = /^p(\d+)(?:-(\d+))?$/.exec(String(projectId)) ?? []
  const enterprise = enterprises()[Number(owner)]
  return enterprise && productsOf(enterprise)[Number(number)]
}

function nameOf({ owner, number }: Product) {
  if (!number) return `${owner.brand}云平台`
  const series = brand(new Dice(`series ${owner.number}`, Math.floor(number / kinds.length))).name
  return (number < kinds.length ? owner.brand : series) + kinds[number % kinds.length]
}

/** A product's row in lists. An enterprise's second product has no description, its third no founding date. */
export function productRow(product: Product) {
  const { owner, number } = product
  const dice = new Dice(`product ${owner.number}`, number)
  const projectName = nameOf(product)
  const { name: trade } = owner.industry[2]
  return {
    projectId: productIdOf(product),
    projectName,
    url: number ? dice.pick([`/web/logo/${encodeURIComponent(projectName)}.svg`, owner.logo, ' ']) : owner.logo,
    pid: owner.pid,
    entName: owner.name,
    currentStage: (!number && distinctionsOf(owner).round) || '',
    esDateTime: number === 2 ? '' : dayOf(owner, number ? dice.whole(0, ageOf(owner)) : ageOf(owner)),
    area: owner.place.cityName || owner.place.provinceName,
    projectDesc:
      number === 1
        ? ''
        : `${projectName}是${owner.name}推出的产品，面向${trade}领域的客户，提供从咨询、实施到售后的一站式服务。`,
    tagNames: [owner.industry[1].name, ...dice.some(tags, dice.whole(0, 3))],
    homePage: number % 4 === 3 ? '' : '/web/site',
  }
}

/** The product for which an enterprise has raised money. Undefined if it has raised none. */
export function productOf(enterprise: Enterprise) {
  const currentStage = distinctionsOf(enterprise).round
  if (!currentStage) return undefined
  const product = { owner: enterprise, number: 0 }
  return {
    projectId: productIdOf(product),
    projectName: nameOf(product),
    currentStage,
    investAmount: `${new Dice('product', enterprise.number).pick([500, 1000, 3000, 5000, 12000])}万人民币`,
  }
}

/** The first product of each company, grouped by industry. */
const markets = once(() =>
  groupBy(
    companies().flatMap(company => (company.parent || !company.pid ? [] : productsOf(company).slice(0, 1))),
    ({ owner }) => owner.industry[0].code,
  ),
)

/** Products of other enterprises in the same industry. */
export const competingWith = remembered((enterprise: Enterprise) => {
  const others = (markets().get(enterprise.industry[0].code) ?? []).filter(
    ({ owner }) => owner !== (enterprise.parent ?? enterprise),
  )
  return new Dice('competing', enterprise.number).some(others, recordCount(enterprise, '竞品信息'))
})
