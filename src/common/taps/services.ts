import { openInApp } from './open'
import { defaultServices, type ServiceEntry } from '@/config/services'
import { readJson } from '@/common/text/json'
import { showToast } from '@/kit/dialogs'
import { readStorage, writeStorage } from '@/kit/storage'

/**
 * The services on the home page, in the user's order. The defaults show until the user has saved a list. A saved list
 * may be empty.
 */
export const homeServices = (): ServiceEntry[] => [...readJson(readStorage<string>('syicon'), defaultServices)]

export const saveHomeServices = (list: ServiceEntry[]) => writeStorage('syicon', JSON.stringify(list))

/** All services that the user has ever opened. */
export function usedServices() {
  const used = readStorage<ServiceEntry[]>('used')
  return Array.isArray(used) ? used : []
}

/**
 * Adds an opened service to the end of the list of used services. A service that is already in this list moves to its
 * end only with `moveToEnd`.
 */
export function recordUse(entry: ServiceEntry, moveToEnd: boolean) {
  const used = usedServices()
  const others = used.filter(({ subtitle }) => subtitle !== entry.subtitle)
  if (moveToEnd || others.length === used.length) writeStorage('used', [...others, entry])
}

export function openService({ url }: ServiceEntry) {
  if (!openInApp(url)) showToast('暂未开发')
}
