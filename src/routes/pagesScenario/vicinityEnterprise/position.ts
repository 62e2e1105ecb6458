import gcoord from 'gcoord'
import { openSettings } from '@/kit/device/app'
import { privacyPermissions, requestPermission } from '@/kit/device/permissions'
import { getPosition } from '@/kit/device/position'
import { showModal } from '@/kit/dialogs'
import type { Point } from './places'

/** Converts positions from WGS-84, which phones use, to GCJ-02, which Chinese maps use. */
const wgs_gcj_encrypts = (points: { lat: number; lng: number }[]): Point[] =>
  points.map(({ lat, lng }) => {
    const [longitude, latitude] = gcoord.transform([lng, lat], gcoord.WGS84, gcoord.GCJ02)
    return { latitude, longitude }
  })

/** The position of the phone on the map, or the reason why it isn't known. */
export async function getLocation() {
  const answer = await requestPermission(privacyPermissions.location.name)
  if (answer === 'refused' || answer === 'refusedForEver') return answer
  try {
    const { latitude, longitude } = await getPosition()
    return wgs_gcj_encrypts([{ lat: latitude, lng: longitude }])[0]
  } catch {
    return 'failed'
  }
}

export async function offerSettings() {
  const content = '权限已经被拒绝，获取定位城市功能将无法正常使用，请前往设置中开启'
  if (await showModal({ content })) await openSettings('app')
}

export const offerAnotherTry = () => showModal({ title: '提示', content: '定位获取失败，是否重新获取' })
