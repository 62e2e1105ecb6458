import type { Component } from 'vue'
import type { PageUrl } from '@/kit/pages'

/** An item of the bar at the bottom of the screen. A tap on the item opens a page. */
export interface TabItem {
  label: string
  url: PageUrl
  icon: Component
  /** The icon while this page is open. */
  selected: Component
}
