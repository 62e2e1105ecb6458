/** The colours of the tags in the first card of a profile. */
export const chipLooks = {
  grey: 'bg-ground text-faint',
  cyan: 'bg-cyan-600/10 text-cyan-700',
  red: 'bg-risk/10 text-risk',
  purple: 'bg-purple/10 text-purple',
  blue: 'bg-theme/10 text-theme',
}
