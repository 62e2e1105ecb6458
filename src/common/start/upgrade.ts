import { upgradeAppId, upgradeCheck, version } from '@/config/settings'
import { http } from '@/kit/http'
import type { ThisPage } from '@/kit/pages'

interface NewVersion {
  version: string
  /** Plain text. */
  notes: string
  url: string
}

export type Finding = 'newer' | 'upToDate' | 'noAnswer'

let latest: NewVersion | undefined

/** What the service has last offered. The popup takes nothing else, so that no link can make it offer a foreign file. */
export const newVersion = () => latest

/** Asks the upgrade service, and tells the user nothing. */
export async function findNewVersion(): Promise<Finding> {
  const fields = { appid: upgradeAppId, appVersion: version, wgtVersion: version, action: 'checkVersion' }
  const answer = (await http(upgradeCheck, fields).catch(() => undefined)) as (NewVersion & { code?: unknown }) | null
  if (answer?.code == null) return 'noAnswer'
  latest = Number(answer.code) === 102 ? answer : undefined
  return latest ? 'newer' : 'upToDate'
}

/** Checks, and opens the popup over the page that asked. */
export async function offerUpgrade(here: ThisPage) {
  const finding = await findNewVersion()
  if (finding === 'newer') await here.navigateTo('/pages/upgrade/upgrade')
  return finding
}

let offered = false

/** The home page is opened anew after every sign-in, and asks only the first time. */
export async function offerUpgradeOnce(here: ThisPage) {
  if (offered) return
  offered = true
  await offerUpgrade(here)
}
