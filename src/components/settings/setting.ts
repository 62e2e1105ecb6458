import type { Component } from 'vue'
import type { PageUrl } from '@/kit/pages'

/** A row of a menu. It leads on, with an arrow, when it has a page to open or something to do. */
export interface Setting {
  label: string
  /** Stands before the label. */
  icon?: Component
  /** Stands below the label. */
  note?: string
  value?: string | null
  /** The value only says that there is none yet: "未绑定". */
  unset?: boolean
  /** A red dot after the value. */
  badge?: boolean
  to?: PageUrl
  tap?: () => unknown
}
