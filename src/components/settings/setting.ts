import type { Component } from 'vue'
import type { PageUrl } from '@/kit/pages'

/** A row of settings. With `to` or `tap` it can be tapped, and shows an arrow. */
export interface Setting {
  label: string
  /** The icon before the label. */
  icon?: Component
  /** A grey text below the label. */
  note?: string
  value?: string | null
  /** Set if `value` only tells that there is no value yet, such as "未绑定". */
  unset?: boolean
  /** A red dot after the value. */
  badge?: boolean
  to?: PageUrl
  tap?: () => unknown
}
