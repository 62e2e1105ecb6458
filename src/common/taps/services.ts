import { openInApp } from './open'
import { defaultServices, type ServiceEntry } from '@/config/services'
import { readJson } from '@/common/text/json'
import { showToast } from '@/kit/dialogs'
import { readStorage, writeStorage } from '@/kit/storage'

/** The services of the home page in the user's order, nine until a list is saved; an empty list stays empty. */
export const homeServices = (): ServiceEntry[] => [...readJson(readStorage<string>('syicon'), defaultServices)]

export const saveHomeServices = (list: ServiceEntry[]) => writeStorage('syicon', JSON.stringify(list))

/** Every service ever opened, the newest at the end. */
export function usedServices() {
  const used = readStorage<ServiceEntry[]>('used')
  return Array.isArray(used) ? used : []
}

/** Notes that a service was opened. One noted before keeps its place unless `moveToEnd`. */
export function recordUse(entry: ServiceEntry, moveToEnd: boolean) {
  const used = usedServices()
  const others = used.filter(({ subtitle }) => subtitle !== entry.subtitle)
  if (moveToEnd || others.length === used.length) writeStorage('used', [...others, entry])
}

/** Opens the page of a service, or says that there is none yet. */
export function openService({ url }: ServiceEntry) {
  if (!openInApp(url)) showToast('暂未开发')
}
