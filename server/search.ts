/*
 * Answers the keyword search over the enterprises. The keyword is split into lower-case terms,
 * `find` keeps and ranks the enterprises that have all of them, and a chosen order then sorts that
 * result again. Only the rows of the requested page are built, with marks around the terms in the
 * searched texts. The refused word ends a request before any of this.
 */
import type { Account } from './accounts.ts'
import { refused, type Answers } from './answers.ts'
import { telephonesOf, websiteOf } from './data/contacts.ts'
import type { Enterprise } from './data/enterprises.ts'
import { searchable, type Texts } from './data/searchTexts.ts'
import { tagsOf } from './data/tags.ts'
import { pageOf } from './lists.ts'

/** A word whose answer takes three seconds, and one that is refused. */
export const slowWord = '慢慢'
export const refusedWord = '违禁词'

type Found = ReturnType<typeof searchable>[number]

const termsOf = (keyword = '') => String(keyword).toLowerCase().split(/\s+/).filter(Boolean)
const holds = (text: string | string[] | undefined, term: string) => String(text ?? '').toLowerCase().includes(term)

/** The first search would have to wait for all texts. */
export const prepareSearch = () => void searchable()

/** The enterprises in whose texts every part of the keyword stands; those that bear it in their names come first. */
function find (terms: string[], fields: (keyof Texts)[]) {
  // `all` is compared as it stands, so it must be in lower case like the terms. Different terms
  // may stand in different fields. Without terms every enterprise is found.
  const found = searchable().filter(({ all, texts }) =>
    terms.every(term => all.includes(term) && (!fields.length || fields.some(field => holds(texts[field], term)))))
  // Lower ranks come first, and the name outweighs the rest: a hit in the name with another status
  // and a parent gets 0 + 2 + 1 = 3, while a miss with status 1 and no parent gets 4.
  const rank = ({ enterprise }: Found) => (terms.every(term => holds(enterprise.name, term)) ? 0 : 4) + (enterprise.status === 1 ? 0 : 2) + (enterprise.parent ? 1 : 0)
  const ranks = new Map(found.map(row => [row, rank(row)]))
  return found.sort((a, b) => ranks.get(a)! - ranks.get(b)!)
}

/**
 * Equal values give 0, which leaves them in the order of their ranks, because sorting is stable.
 * Direction -1 puts the larger value first.
 */
const by = (value: (enterprise: Enterprise) => string | number, direction: number) => (a: Found, b: Found) => {
  const [first, second] = [value(a.enterprise), value(b.enterprise)]
  return first < second ? -direction : first > second ? direction : 0
}

const orders: Record<string, ReturnType<typeof by>> = {
  1: by(({ established }) => established, -1),
  2: by(({ established }) => established, 1),
  3: by(({ capital }) => capital, -1),
  4: by(({ capital }) => capital, 1),
}

/** A function that puts marks around the parts of the keyword. */
function marker (terms: string[]) {
  // Special characters are escaped so that a term like a+b is taken literally. Without terms the
  // pattern would be empty and match everywhere, whereas (?!) never matches.
  const pattern = new RegExp(terms.map(term => term.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')).join('|') || '(?!)', 'gi')
  return (text: string) => text.replace(pattern, '<em>$&</em>')
}

/** The first of a list's texts, those with the keyword before the others. */
const foremost = (texts: string[] = []) => [...texts].sort((a, b) => +b.includes('</em>') - +a.includes('</em>')).slice(0, 5)

function rowOf ({ enterprise, texts }: Found, mark: (text: string) => string, fields: (keyof Texts)[], user: Account, origin: string) {
  const marked = Object.fromEntries(Object.entries(texts).map(([field, text]) => {
    if (!text || fields.length && !fields.includes(field as keyof Texts)) return [field, text]
    return [field, Array.isArray(text) ? text.map(mark) : mark(text)]
  })) as Texts
  const { pid, name, logo, industry, status, capital, established, place, address } = enterprise
  // `marked` stands first so that the fields below replace its own. The lists are shortened after
  // marking, because `foremost` looks for the marks.
  return {
    ...marked,
    markNames: foremost(marked.markNames),
    patentNames: foremost(marked.patentNames),
    invName: foremost(marked.invName),
    keyPersonnel: foremost(marked.keyPersonnel),
    pid,
    entNameNormal: name,
    logo: logo && origin + logo,
    industryFirstCode: industry[0].code,
    entStatus: status,
    tags: tagsOf(enterprise),
    concern: pid ? +user.monitored().has(enterprise) : null,
    regCap: capital,
    regCapCur: '万人民币',
    createdAt: established,
    geoPointEntity: address ? { lat: place.lat, lon: place.lon } : null,
    phoneSize: telephonesOf(enterprise).length,
    officialWebsite: websiteOf(enterprise),
  }
}

export const searchAnswers: Answers = {
  async 'POST /search/api/v1/middle/search' (asked, { user, origin }) {
    const { keyword, searchKeys = [], sortType = '' } = asked
    if (String(keyword).includes(refusedWord)) return refused('搜索词不符合规范，请修改后重试')
    if (String(keyword).includes(slowWord)) await new Promise(resolve => setTimeout(resolve, 3000))
    const terms = termsOf(keyword)
    const found = find(terms, searchKeys)
    // This sorts in place without touching the shared texts, because `find` returns a new list. An
    // unknown `sortType` keeps the order of the ranks.
    if (orders[sortType]) found.sort(orders[sortType])
    const { list, ...counts } = pageOf(found, asked)
    return { ...counts, list: list.map(row => rowOf(row, marker(terms), searchKeys, user, origin)) }
  },
}
