import { openInViewer } from '@/common/taps/website'
import { figure, type Figure, type Value } from '@/components/records/figure'

export type Text = string | null | undefined

/** A record whose fields are shown as they come. */
export type Fields<Name extends string> = { [Field in Name]?: Text }

/** A text that opens a site in the viewer. Without an address a tap on it does nothing. */
export const site = (label: string, address: Text, text = address): Figure => ({
  ...figure(label, text),
  link: address ? () => openInViewer(address) : null,
})

/** A long text, folded to some lines. */
export const longText = (label: string, value: Value, lines = 3): Figure => ({
  ...figure(label, value),
  lines,
  expandText: '...展开',
})
