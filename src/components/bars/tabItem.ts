import type { Component } from 'vue'
import type { PageUrl } from '@/kit/pages'

/** A page in a bottom bar. */
export interface TabItem {
  label: string
  url: PageUrl
  icon: Component
  /** The icon while this page is open. */
  selected: Component
}
