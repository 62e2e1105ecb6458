import { daysAgo } from './dates.ts'
import { Dice, groupBy, once } from './dice.ts'
import { forms } from './forms.ts'
import { industryOf, industryPaths, type IndustryPath } from './industries.ts'
import { brand, road } from './names.ts'
import { places, placeName, type Place } from './places.ts'
import { special } from './special.ts'

export interface Enterprise {
  /**
   * The index in `enterprises()`. An enterprise only has enterprises with a lower index as shareholders, so that no
   * chain of owners is a circle.
   */
  number: number
  pid: string
  name: string
  /** The distinctive part of the name, such as "云屿", and its Latin spelling. */
  brand: string
  latin: string
  logo: string
  place: Place
  address: string
  industry: IndustryPath
  form: (typeof forms)[keyof typeof forms]
  /** 1 in business, 2 revoked, 3 deregistered, 4 moved away, 8 suspended, 9 other. */
  status: number
  /** "L", "M", "S", "XS", or "" when unknown. */
  size: string
  /** Registered and paid-in capital in 10,000 yuan; 0 when unknown. */
  capital: number
  paidIn: number
  staff: number
  established: string
  creditCode: string
  scope: string
  /** The enterprise of which this is a branch. */
  parent?: Enterprise
}

const trades = industryPaths.filter(([, , { words }]) => words.length && !words.includes('股权投资'))

const branchCount = 10_000
const companyCount = 2_000

const sizes = [
  { size: 'XS', capital: [10, 50, 100], staff: 9 },
  { size: 'S', capital: [100, 200, 500], staff: 80 },
  { size: 'M', capital: [500, 1000, 3000], staff: 400 },
  { size: 'L', capital: [5000, 10000, 50000], staff: 3000 },
]

/** Generates an enterprise. The values in `more` replace the generated ones. */
function make(
  number: number,
  more: Partial<Enterprise> & Pick<Enterprise, 'name' | 'brand' | 'latin'>,
  dice = new Dice('enterprise', number),
): Enterprise {
  const place = more.place ?? dice.pick(places)
  const { size, capital, staff } = sizes[Math.floor(dice.next() ** 2.5 * sizes.length)]
  const regCap = dice.pick(capital)
  const industry = more.industry ?? dice.pick(trades)
  const areaCode = (place.districtCode || place.cityCode || place.provinceCode).padEnd(6, '0')
  const enterprise: Enterprise = {
    number,
    name: more.name,
    brand: more.brand,
    latin: more.latin,
    // The last six characters are the number, by which `enterpriseOf` finds the enterprise.
    pid: dice.hex(26) + number.toString(16).padStart(6, '0'),
    logo: dice.chance(0.4) ? `/web/logo/${encodeURIComponent(more.name)}.svg` : '',
    place,
    address: `${placeName(place)}${road(dice.whole(0, 207))}${dice.whole(1, 900)}号`,
    industry,
    form: forms.limited,
    status: dice.chance(0.85) ? 1 : dice.pick([2, 3, 3, 3, 4, 8, 9]),
    size,
    capital: regCap,
    paidIn: dice.chance(0.3) ? 0 : Math.round((regCap * dice.whole(1, 10)) / 10),
    staff: dice.whole(0, staff),
    established: daysAgo(dice.whole(10, 9000)),
    creditCode: `91${areaCode}MA${dice.digits(8)}`,
    scope: `一般项目：${industry[2].scope || industry[2].name}；技术服务、技术咨询、技术推广。（除依法须经批准的项目外，凭营业执照依法自主开展经营活动）`,
    parent: undefined,
  }
  return Object.assign(enterprise, more)
}

/**
 * An investor, which holds shares in many enterprises. Two investors share each brand name: a company with an even
 * `number`, and a partnership with the next number.
 */
function fund(number: number) {
  const dice = new Dice('fund', number >> 1)
  const { name, latin } = brand(dice)
  const common = {
    brand: name,
    latin,
    place: dice.pick(places.slice(0, 20)),
    industry: industryOf('673'),
    status: 1,
    size: 'S',
    capital: dice.pick([1000, 3000, 10000]),
  }
  return number % 2
    ? make(number, {
        ...common,
        name: `${common.place.short}${name}股权投资合伙企业（有限合伙）`,
        form: forms.partnership,
      })
    : make(number, { ...common, name: `${common.place.short}${name}投资管理有限公司` })
}

const specialNames = Object.keys(special) as (keyof typeof special)[]
export const fundCount = 30

const tradeForms = [
  ...Array<keyof typeof forms>(12).fill('limited'),
  'shares',
  'foreign',
  'state',
  'household',
] as const

function ordinary(number: number, earlier: Enterprise[]) {
  const dice = new Dice('company', number)
  const place = dice.pick(places)
  if (dice.chance(0.06)) {
    const parent = dice.chance(0.3)
      ? earlier[fundCount]
      : (earlier[dice.whole(fundCount + specialNames.length, number - 1)] ?? earlier[fundCount])
    if (!parent.parent) return make(number, { ...branchOf(parent, place), name: `${parent.name}${place.label}分公司` })
  }
  const industry = dice.pick(trades)
  const form = forms[dice.pick(tradeForms)]
  const { name, latin } = brand(dice)
  const word = dice.pick(industry[2].words)
  return make(number, {
    name: dice.chance(0.2)
      ? `${name}${word}（${place.short}）${form.ending}`
      : `${place.short}${name}${word}${form.ending}`,
    brand: name,
    latin,
    place,
    industry,
    form,
  })
}

const branchOf = (parent: Enterprise, place: Place) => ({
  parent,
  place,
  brand: parent.brand,
  latin: parent.latin,
  industry: parent.industry,
  logo: parent.logo,
  form: forms.branch,
  capital: 0,
  paidIn: 0,
})

function bankBranch(number: number, n: number, bank: Enterprise) {
  const place = places[n % places.length]
  const street = road(Math.floor(n / places.length))
  return make(number, {
    name: `${bank.name}${place.label}${street}支行`,
    brand: bank.brand,
    latin: bank.latin,
    parent: bank,
    place,
    address: `${placeName(place)}${street}${(n % 300) + 1}号`,
    industry: bank.industry,
    form: forms.branch,
    logo: bank.logo,
    size: 'S',
    capital: 0,
    paidIn: 0,
  })
}

/**
 * All enterprises except bank branches, in this order: investors, enterprises that show special cases (see
 * `special.ts`), ordinary enterprises.
 */
export const companies = once(() => {
  const all: Enterprise[] = []
  const names = new Set<string>()
  const add = (enterprise: Enterprise) => {
    // If the name is taken, a number is inserted. The name of a branch has to begin with its parent's name, so the
    // number goes near the end.
    const place = enterprise.parent ? /(?=分公司$)/ : /(?=（|股份|有限|商行|合伙)/
    if (names.has(enterprise.name)) enterprise.name = enterprise.name.replace(place, `${all.length}`)
    names.add(enterprise.name)
    all.push(enterprise)
  }
  while (all.length < fundCount) add(fund(all.length))
  for (const name of specialNames) add(make(all.length, special[name]))
  while (all.length < companyCount) add(ordinary(all.length, all))
  return all
})

/** The sample enterprises that show special cases. Example: `notable().full` has records of nearly every kind. */
export const notable = once(
  () =>
    Object.fromEntries(specialNames.map((name, index) => [name, companies()[fundCount + index]])) as Record<
      keyof typeof special,
      Enterprise
    >,
)

/** Every enterprise, the bank's branches included. */
export const enterprises = once(() => [
  ...companies(),
  ...Array.from({ length: branchCount }, (_, n) => bankBranch(companyCount + n, n, notable().bank)),
])

export function enterpriseOf(pid: string): Enterprise | undefined {
  const number = parseInt(pid?.slice(-6), 16)
  const enterprise = (number < companyCount ? companies() : enterprises())[number]
  return enterprise?.pid === pid ? enterprise : undefined
}

const branches = once(() =>
  groupBy(
    enterprises().filter(({ parent }) => parent),
    ({ parent }) => parent,
  ),
)
export const branchesOf = (enterprise: Enterprise) => branches().get(enterprise) ?? []

/** The date some days ago, or the day on which the enterprise was founded if that is later. */
export const dayOf = ({ established }: Enterprise, days: number) => [daysAgo(days), established].sort()[1]
