/*
 * Types a shop's record by its field names, with three `Fields` groups intersected into one type.
 */
import type { Fields } from '@/components/records/fields'

export type ShopInfoItem = Fields<'storeName' | 'address' | 'products' | 'stars' | 'businessHours' | 'storeTags'> &
  Fields<'cityName' | 'tradingArea' | 'crossRoad' | 'storeStatusName' | 'storeCategory' | 'avgPrice'> &
  Fields<'isTakeAway' | 'groupPurchase' | 'groupPurchaseCount'>
