import type { Route } from './routes'

/**
 * The two pages that nearly every user opens. Each is built into a file of its own, apart from its package (folder of
 * pages).
 */
export const mainRoad = {
  search: 'pagesQuery/queryList/queryList',
  profile: 'pagesFilter/detail/detail',
} as const satisfies Record<string, Route>

/**
 * More pages that are built into files of their own, because they are fetched ahead far more often than the other pages
 * of their package.
 */
export const apart = {
  person: 'pagesCheckPersonnel/pagesDetail/detail/detail',
} as const satisfies Record<string, Route>

/**
 * While the user stays on a page, the app fetches the pages that can open from it. If there are very many of them, a
 * row here says which to fetch first.
 */
export const likelyPages: Partial<Record<Route, Route[]>> = {
  'pages/index/index': [
    mainRoad.search,
    mainRoad.profile,
    'pages/trends/trends',
    'pagesLogin/phoneLogin/phoneLogin',
    'pages/mine/mine',
  ],
  [mainRoad.search]: [mainRoad.profile],
  [mainRoad.profile]: [
    'pagesBasic/basicInfo/basicInfo',
    'pagesLaw/lawIndex/lawIndex',
    'pagesOperate/operateRisk/operateRisk',
    'pagesScan/scan/scan',
    apart.person,
    'pagesIntelle/eltappsd/eltappsd',
    'pagesBussiness/bussinessInfo/bussinessInfo',
    'pagesDevelop/developInfo/developInfo',
  ],
}
