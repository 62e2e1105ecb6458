import { explanations, type Explanations } from '@/config/permissionTexts'
import type { DeviceInfo } from '@/kit/device/info'
import { explainPermissions, onPermissionsAsked } from '@/kit/device/permissions'

/**
 * The texts to show with the next permission request. On a Huawei phone, a permission that the user refused in the last
 * request isn't explained again.
 */
function nextExplanations(brand: string, denied: string[]): Explanations {
  if (brand.toLowerCase() !== 'huawei') return explanations
  return Object.fromEntries(Object.entries(explanations).filter(([permission]) => !denied.includes(permission)))
}

/**
 * When Android asks the user for a permission, a text explains why the app needs it. This function sets these texts.
 */
export function explainWhyAsked({ deviceBrand }: DeviceInfo) {
  onPermissionsAsked(denied => explainPermissions(nextExplanations(deviceBrand, denied)))
  explainPermissions(explanations)
}
