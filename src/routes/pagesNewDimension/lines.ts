import { openInViewer } from '@/common/taps/website'
import { figure, type Figure, type Value } from '@/components/records/figure'
import { navigateTo, pageUrl } from '@/kit/pages'

export type Text = string | null | undefined

/** A text that opens a website inside the app. Without an address, a tap on it does nothing. */
export const site = (label: string, address: Text, text = address): Figure => ({
  ...figure(label, text),
  link: address ? () => openInViewer(address) : null,
})

export const longText = (label: string, value: Value): Figure => ({
  ...figure(label, value),
  lines: 3,
  expandText: '...展开',
})

/**
 * A function that opens the page of a person of the building trade; undefined without an id. `source` is 1 for somebody
 * who works on a project, 2 for a registered practitioner.
 */
export const personInfoLink = (source: 1 | 2, id: Text) =>
  id ? () => void navigateTo(pageUrl('pagesNewDimension/employees/personInfo', { source, id })) : undefined
