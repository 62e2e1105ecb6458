/** What holds for the whole app; a page's own settings stand in its row of the route table. */
export const AppConfiguration = {
  appname: 'Veqora',
  entryPagePath: 'pages/index/index' as const,
  /** Packages fetched ahead once the page of that name is ready. */
  preloadRule: {
    'pages/index/index': ['pagesIndex', 'pagesLogin', 'pagesDetail', 'pagesFilter', 'pagesQuery'],
  } as Record<string, string[]>,
  /** Milliseconds. */
  networkTimeout: { request: 60000, downloadFile: 60000 },
}
