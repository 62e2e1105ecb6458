import { isStandIn, platform, shell } from './platform'

const TIMEOUT = 10_000

/** A place in 杭州滨江区. */
const standInPosition = { latitude: 30.2108, longitude: 120.2073 }

/** The phone's position, in WGS-84 coordinates. Rejects if the phone can't find its position within ten seconds. */
export async function getPosition(): Promise<{ latitude: number; longitude: number }> {
  if (isStandIn) return standInPosition
  if (shell && platform === 'ios') return (await shell).getPosition(TIMEOUT)
  return new Promise((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(({ coords }) => resolve(coords), reject, { timeout: TIMEOUT }),
  )
}
