/** Settings of the whole app. The settings of a single page are in the route table. */
export const AppConfiguration = {
  appname: 'Veqora',
  entryPagePath: 'pages/index/index' as const,
  /**
   * The packages (folders of pages) that are fetched ahead while the user stays on a page, by the path of that page.
   */
  preloadRule: {
    'pages/index/index': ['pagesIndex', 'pagesLogin', 'pagesDetail', 'pagesFilter', 'pagesQuery'],
  } as Record<string, string[]>,
  /** In milliseconds. */
  networkTimeout: { request: 60000, downloadFile: 60000 },
}
