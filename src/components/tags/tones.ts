/**
 * Pairs the text class of each tone with its background class. `Tone` is derived from the keys, so
 * a new entry here is at once allowed in a `Chip`.
 */
export const tones = {
  theme: { text: 'text-theme', ground: 'bg-theme/10' },
  risk: { text: 'text-risk', ground: 'bg-risk/10' },
  warn: { text: 'text-warn', ground: 'bg-warn/10' },
  caution: { text: 'text-caution', ground: 'bg-caution/10' },
  good: { text: 'text-good', ground: 'bg-good/10' },
  purple: { text: 'text-purple', ground: 'bg-purple/10' },
  faint: { text: 'text-faint', ground: 'bg-ground' },
}

export type Tone = keyof typeof tones

/** A tag or a badge. */
export interface Chip {
  name?: string | null
  tone?: Tone
}
