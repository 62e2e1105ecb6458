import type { Fields } from '@/components/records/fields'
import type { Figure } from '@/components/records/figure'
import { line } from '@/components/records/lines'
import type { MenuRow } from '@/components/records/useMenuTable'
import type { Route } from '@/kit/pages'

/** A copyright for software or for a work. The page that shows a single copyright gets these fields in its URL. */
export type Copyright = Fields<'regNo' | 'regDate'> &
  Fields<'fullName' | 'simpleName' | 'authorName' | 'version' | 'pubDate'> &
  Fields<'worksName' | 'worksType' | 'finishDate' | 'firstPublishDate'>

interface CopyrightList {
  /** The beginning of the names of two services: "…List" has the rows, "…StatList" the options of the menus. */
  service: string
  count: string
  menus: MenuRow[]
  name(row: Copyright): Copyright['fullName']
  facts(row: Copyright): Figure[]
  page: Route
}

export const copyrightLists: Record<'software' | 'works', CopyrightList> = {
  software: {
    service: 'getInCopyrightSoftware',
    count: '条软件著作权',
    menus: [{ name: '登记日期', field: 'courtYear', selectType: 1 }],
    name: row => row.fullName,
    facts: row => [
      line('软件简称', row.simpleName),
      line('著作权人', row.authorName, ''),
      line('登记号', row.regNo),
      line('版本号', row.version),
      line('登记日期', row.regDate),
      line('首次发表日期', row.pubDate),
    ],
    page: 'pagesIntelle/rjCopyright/rjCopyright',
  },
  works: {
    service: 'getInCopyrightWorks',
    count: '条作品著作权',
    menus: [
      { name: '作品类别', field: 'worksType', selectType: '1' },
      { name: '登记日期', field: 'courtYear', selectType: 2 },
    ],
    name: row => row.worksName || '-',
    facts: row => [
      line('作品类别', row.worksType),
      line('登记号', row.regNo),
      line('创作完成时间', row.finishDate),
      line('首次发表日期', row.firstPublishDate),
      line('登记日期', row.regDate),
    ],
    page: 'pagesIntelle/zpCopyright/zpCopyright',
  },
}
