import { usePage, type Page } from '@/kit/pages'

/**
 * Returns a composable that tells the components of a page which enterprise or person the page is about.
 *
 * The store holds only one enterprise and one person at a time. So each page copies them when it is created. The user
 * may then open a page about another enterprise, which changes the store. When the user comes back, the first page
 * writes its copy into the store again.
 */
export function pageCopy<Context extends object>(read: () => Context, write: (context: Context) => void) {
  const copies = new WeakMap<Page, Readonly<Context>>()
  return () => {
    const page = usePage()
    const held = copies.get(page)
    if (held) return held
    const context = Object.freeze(read())
    copies.set(page, context)
    page.hooks.show.add(() => write(context))
    return context
  }
}
