import type { Route } from './routes'

/** The two pages that nearly every visit goes through. Each has a file of its own, apart from its package's. */
export const mainRoad = {
  search: 'pagesQuery/queryList/queryList',
  profile: 'pagesFilter/detail/detail',
} as const satisfies Record<string, Route>

/** Pages that are fetched ahead far more often than the rest of their package. */
export const apart = {
  person: 'pagesCheckPersonnel/pagesDetail/detail/detail',
} as const satisfies Record<string, Route>

/**
 * A page at rest fetches the pages that its code names, the nearest first. Where it names very many,
 * a row here puts the likeliest before them.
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
