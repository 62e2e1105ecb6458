import { isStandIn, platform, shell } from './platform'

const TIMEOUT = 10_000

/** In 杭州滨江区. */
const standInPosition = { latitude: 30.2108, longitude: 120.2073 }

/** Where the phone is, in WGS-84. Rejects when it can't tell within ten seconds. */
export async function getPosition(): Promise<{ latitude: number; longitude: number }> {
  if (isStandIn) return standInPosition
  if (shell && platform === 'ios') return (await shell).getPosition(TIMEOUT)
  return new Promise((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(({ coords }) => resolve(coords), reject, { timeout: TIMEOUT }),
  )
}
