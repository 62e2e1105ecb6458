import { usePage, type Page } from '@/kit/pages'

/**
 * Makes the composable that gives a page its context: the enterprise or person that the store holds when the page is
 * created. All components of the page get the same copy. Whenever the page shows again, its context is written back to
 * the store, where the pages opened from it may have put another one.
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
