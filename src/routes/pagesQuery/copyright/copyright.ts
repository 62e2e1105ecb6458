import { readJson } from '@/common/text/json'
import { figure, type Figure } from '@/components/records/figure'
import { parties } from '@/components/records/lines'
import { linkOf } from '@/components/records/parties'
import { navigateTo, pageUrl, useQuery } from '@/kit/pages'

type Text = string | null

/** A copyright that the search has found. "<em>" may mark matches in name, short name, number and owners. */
export interface CopyrightRecord {
  /** 1 for software, 2 for a work such as a picture or a text. */
  type?: number | null
  name?: Text
  simpleName?: Text
  authorName?: { entName?: Text; pid?: Text }[] | null
  regNo?: Text
  regDateTime?: Text
  firstPublishDateTime?: Text
  finishDateTime?: Text
  worksType?: Text
}

export const searchPath = '/search/api/v1/middle/copyrightSearch'
export const placeholder = '请输入著作权名称/软件简称/登记号/著作权人'

function ownersOf({ authorName }: CopyrightRecord, none = '') {
  const owners = Array.isArray(authorName) ? authorName.filter(Boolean) : []
  const names = owners.map(({ entName, pid }) => ({ name: entName || none, link: linkOf({ pid }, 'enterprise') }))
  return parties('著作权人', [{ role: '', names }], { fold: 'none' })
}

/** A line on the card of a copyright. `field` is null for the version number, which the service doesn't send. */
type Line = readonly [label: string, field: Exclude<keyof CopyrightRecord, 'authorName'> | null] | 'owners'

// prettier-ignore
const lines = {
  software: [['软件简称', 'simpleName'], 'owners', ['登记号', 'regNo'], ['版本号', null], ['登记日期', 'regDateTime'], ['首次发表日期', 'firstPublishDateTime']],
  latest: [['类型', 'worksType'], ['登记号', 'regNo'], ['登记日期', 'regDateTime'], ['完成日期', 'finishDateTime'], ['首次发表日期', 'firstPublishDateTime'], 'owners'],
  found: [['作品类别', 'worksType'], ['登记号', 'regNo'], ['创作完成日期', 'finishDateTime'], ['首次发表日期', 'firstPublishDateTime'], ['登记日期', 'regDateTime'], 'owners'],
} satisfies Record<string, Line[]>

/**
 * Where the card of a copyright is shown: in the list of the latest copyrights or in the results of a search. The card
 * of a work (type 2) has different lines in each of them.
 */
export type ListPlace = 'latest' | 'found'

export const linesOf = (record: CopyrightRecord, place: ListPlace): Figure[] =>
  lines[Number(record.type) === 1 ? 'software' : place].map((line: Line) =>
    line === 'owners' ? ownersOf(record) : figure(line[0], line[1] && record[line[1]]),
  )

/**
 * Opens the page of a copyright, with the whole record in the page's address. A copyright of an unknown type has no
 * page.
 */
export function openCopyright(record: CopyrightRecord) {
  const page = ({ 1: 'pagesQuery/copyright/rjCopyright', 2: 'pagesQuery/copyright/zpCopyright' } as const)[
    Number(record.type)
  ]
  if (page) void navigateTo(pageUrl(page, { arr: record }))
}

/** The properties of `CopyrightCard` for the record in the page's address. */
export function useOpenedCopyright() {
  const record = readJson<CopyrightRecord>(useQuery<'arr'>().arr, {})
  const { name, simpleName, worksType, regNo, regDateTime, firstPublishDateTime, finishDateTime } = record
  const dates = { regDate: regDateTime, publishDate: firstPublishDateTime, finishDate: finishDateTime }
  return { facts: { name, simpleName, worksType, regNo, ...dates }, owners: ownersOf(record, '-') }
}
