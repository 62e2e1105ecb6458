import { usePage, type Page } from '@/kit/pages'

/**
 * Makes the composable for a context in the store. A page takes the context when it is created and writes it back
 * on every show: pages above it may have been about somebody else. Components inside get the same copy.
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
