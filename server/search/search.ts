import { refused, type Answers, type Caller } from '../answers.ts'
import { telephonesOf, websiteOf } from '../data/profile/contacts.ts'
import type { Enterprise } from '../data/enterprises.ts'
import { positionOf } from '../data/positions.ts'
import { searchable, type Texts } from '../data/search/searchTexts.ts'
import { tagsOf } from '../data/profile/tags.ts'
import { enterpriseFilter } from './enterpriseFilter.ts'
import { noteSearch } from '../account/history.ts'
import { pageOf } from '../lists.ts'
import { marker, termsOf } from '../marks.ts'
import { concernOf } from '../monitoring/monitoring.ts'

/** A search for `slowWord` takes three seconds, and one for `refusedWord` is refused. */
const slowWord = '慢慢'
export const refusedWord = '违禁词'

type Found = ReturnType<typeof searchable>[number]
type Field = keyof Texts

const holds = (text: string | string[] | undefined, term: string) =>
  String(text ?? '')
    .toLowerCase()
    .includes(term)

/**
 * The enterprises that pass the filter and have all words of the keyword in their texts. If `searchKeys` is given, only
 * these texts are searched.
 */
export function foundBy({ keyword = '', searchKeys: fields = [] as Field[], filter = '' }) {
  const terms = termsOf(keyword)
  const meets = enterpriseFilter(filter)
  const isFound = ({ all, texts }: Found) =>
    terms.every(term => all.includes(term) && (!fields.length || fields.some(field => holds(texts[field], term))))
  return searchable().filter(row => isFound(row) && meets(row.enterprise))
}

const orders: Record<string, [field: 'established' | 'capital', direction: number]> = {
  1: ['established', -1],
  2: ['established', 1],
  3: ['capital', -1],
  4: ['capital', 1],
}

/**
 * Sorts by `sortType`. Without a `sortType`, three rules apply, the most important rule first: names with the keyword
 * come before other names, open enterprises before closed enterprises, and companies before branches.
 */
export function sorted(found: Found[], sortType: string, terms: string[] = []) {
  const [field, direction] = orders[sortType] ?? []
  const rank = ({ enterprise }: Found) => {
    if (field) return Number(String(enterprise[field]).replaceAll('-', '')) * direction!
    const { name, status, parent } = enterprise
    return (terms.every(term => holds(name, term)) ? 0 : 4) + (status === 1 ? 0 : 2) + (parent ? 1 : 0)
  }
  return found
    .map(row => ({ row, rank: rank(row) }))
    .sort((a, b) => a.rank - b.rank)
    .map(({ row }) => row)
}

/** At most five texts of a list, those with the keyword first. */
const foremost = (texts: string[] = []) =>
  [...texts].sort((a, b) => +b.includes('</em>') - +a.includes('</em>')).slice(0, 5)

function markedTexts(texts: Texts, mark: (text: string) => string, fields: Field[]): Texts {
  const marked = (text: string | string[] | undefined) => (Array.isArray(text) ? text.map(mark) : text && mark(text))
  const all = Object.entries(texts).map(([field, text]) => [
    field,
    !fields.length || fields.includes(field as Field) ? marked(text) : text,
  ])
  return Object.fromEntries(all) as Texts
}

export function rowOf(enterprise: Enterprise, texts: Texts, { user }: Caller) {
  const { pid, name, logo, industry, status, capital, established } = enterprise
  return {
    ...texts,
    markNames: foremost(texts.markNames),
    patentNames: foremost(texts.patentNames),
    invName: foremost(texts.invName),
    keyPersonnel: foremost(texts.keyPersonnel),
    pid,
    entNameNormal: name,
    logo,
    industryFirstCode: industry[0].code,
    entStatus: status,
    tags: tagsOf(enterprise),
    concern: concernOf(enterprise, user),
    regCap: capital,
    regCapCur: '万人民币',
    createdAt: established,
    geoPointEntity: positionOf(enterprise),
    phoneSize: telephonesOf(enterprise).length,
    officialWebsite: websiteOf(enterprise),
  }
}

async function waitIfSlow(keyword: string) {
  if (keyword.includes(slowWord)) await new Promise(resolve => setTimeout(resolve, 3000))
}

/** Wraps the handler of a search, so that `slowWord` delays it and `refusedWord` is refused. */
export const byKeyword = (answer: (asked: any, caller: Caller) => unknown) => async (asked: any, caller: Caller) => {
  if (asked.keyword?.includes(refusedWord)) return refused('搜索词不符合规范，请修改后重试')
  await waitIfSlow(asked.keyword ?? '')
  return answer(asked, caller)
}

/** One page of the enterprises that a search finds. `more` adds fields to a row. */
export function foundPage(asked: any, caller: Caller, more?: (enterprise: Enterprise) => object) {
  const { keyword = '', searchKeys = [], sortType = '' } = asked
  const terms = termsOf(keyword)
  const mark = marker(terms)
  return pageOf(sorted(foundBy(asked), sortType, terms), asked, ({ enterprise, texts }) => ({
    ...rowOf(enterprise, markedTexts(texts, mark, searchKeys), caller),
    ...more?.(enterprise),
  }))
}

export const searchAnswers: Answers = {
  'GET /user/api/v1/user/placeholder': () => ['云屿科技', '安澜银行', '负重建材'],

  async 'POST /search/api/v1/index/dropDownSearch'({ keyword = '', ...paging }) {
    await waitIfSlow(keyword)
    const terms = termsOf(keyword)
    const mark = marker(terms)
    const found = terms.length ? sorted(foundBy({ keyword, searchKeys: ['entName'] }), '', terms) : []
    const { list } = pageOf(found, paging, ({ enterprise: { pid, name } }) => ({
      pid,
      entName: mark(name),
      entNameNormal: name,
    }))
    return { leftList: list }
  },

  'POST /search/api/v1/middle/search': byKeyword((asked, caller) => {
    if (Number(asked.pageCurrent) === 1) noteSearch(caller.user, 1, asked.keyword ?? '')
    return foundPage(asked, caller)
  }),
}
