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

/**
 * The version that the upgrade service offered last. The upgrade popup installs only this version, never a file that is
 * named in a link: anybody could have made that link.
 */
export const newVersion = () => latest

/** Asks the upgrade service for a newer version, and leaves it to the caller to tell the user. */
export async function findNewVersion(): Promise<Finding> {
  const fields = { appid: upgradeAppId, appVersion: version, wgtVersion: version, action: 'checkVersion' }
  const answer = (await http(upgradeCheck, fields).catch(() => undefined)) as (NewVersion & { code?: unknown }) | null
  if (answer?.code == null) return 'noAnswer'
  latest = Number(answer.code) === 102 ? answer : undefined
  return latest ? 'newer' : 'upToDate'
}

export async function offerUpgrade(here: ThisPage) {
  const finding = await findNewVersion()
  if (finding === 'newer') await here.navigateTo('/pages/upgrade/upgrade')
  return finding
}

let offered = false

/**
 * Offers an upgrade only at the first call. The home page calls this each time it opens, for example after every
 * sign-in.
 */
export async function offerUpgradeOnce(here: ThisPage) {
  if (offered) return
  offered = true
  await offerUpgrade(here)
}
