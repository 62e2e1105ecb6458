import { readEnterprise, writeEnterprise, type Enterprise } from '@/common/subject/enterprise'
import { usePage, type Page } from '@/kit/pages'

const copies = new WeakMap<Page, Readonly<Enterprise>>()

/**
 * The enterprise that the page was opened for. The page takes it when it is created and writes it back
 * on every show: pages above it may have been about another one. Components inside get the same copy.
 */
export function useEnterpriseContext() {
  const page = usePage()
  const held = copies.get(page)
  if (held) return held
  const enterprise = Object.freeze(readEnterprise())
  copies.set(page, enterprise)
  page.hooks.show.add(() => writeEnterprise(enterprise))
  return enterprise
}
