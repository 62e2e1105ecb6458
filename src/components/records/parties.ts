import { $routes } from '@/common/taps/profiles'
import type { Link } from './figure'

/** A party as the court services send it. For a person, the field `pid` contains the `personId`. */
export interface NameKey {
  name?: string | null
  pid?: string | null
  /** 1 for an enterprise, 2 for a person, as a number or a text. */
  isCompany?: number | string | null
}

/**
 * The parties of a record, grouped by their role, such as "被告". The server uses the name `nameKeyBOList` twice: for the
 * list of groups, and for the list of parties in each group.
 */
export type NameKeyGroups = { partyTypeName?: string | null; nameKeyBOList?: NameKey[] | null }[] | null

/**
 * How to treat a party if the server doesn't say whether it is an enterprise or a person. With "text", the party's name
 * isn't a link.
 */
export type Otherwise = 'enterprise' | 'person' | 'text'

export interface PartyName {
  name: string
  link?: Link
  /** The name is grey. A tap on the name counts as a tap on the list row. */
  faint?: boolean
}

export interface PartyGroup {
  /** The role of the names, such as "被告". Undefined if they have none. */
  role?: string
  names: PartyName[]
}

/** What `PartyList` draws. */
export interface Parties {
  groups: PartyGroup[]
  /** Numbers the names of each role: "1、甲". With "several", a single name has no number. */
  numbered?: boolean | 'several'
  /** Each name is cut to one line. */
  cut?: boolean
  /** How names that fill more than five lines are folded: "all" as one block, each "role" by itself, or not at all. */
  fold?: 'all' | 'role' | 'none'
  /**
   * `max` is the height above which the names are folded, `cut` the height of the folded names, both in rpx. By
   * default, names are folded if they fill more than five lines.
   */
  heights?: { max: number; cut?: number }
  /** The texts of the button that unfolds and folds the names. */
  texts?: { expandText: string; foldText: string }
  /** Draws the dash between role and names even if the role is an empty text. */
  dashed?: boolean
  /** Draws the names side by side. Names that don't fit wrap to the next line. */
  sideBySide?: boolean
  /** Draws the names side by side, separated by this text, such as a comma. */
  separator?: string
}

/** What a tap on a party's name opens: a profile, or nothing for a party without an id. */
export function linkOf(
  { entName, name = entName, pid, isCompany }: NameKey & { entName?: string | null },
  otherwise: Otherwise,
) {
  const kind = { 1: 'enterprise', 2: 'person' }[Number(isCompany)] ?? otherwise
  if (!String(pid ?? '').trim() || kind === 'text') return undefined
  return () => (kind === 'person' ? $routes.toPersonDetail(pid, { name }) : $routes.toEnterpriseDetail(pid, { name }))
}

/** Turns the server's parties into groups for `PartyList`. A role without parties is left out. */
export const fromNameKeys = (groups: NameKeyGroups | undefined, otherwise: Otherwise): PartyGroup[] =>
  (groups ?? [])
    .map(({ partyTypeName, nameKeyBOList }) => ({
      role: partyTypeName ?? '',
      names: (nameKeyBOList ?? []).map(key => ({ name: key.name || '-', link: linkOf(key, otherwise) })),
    }))
    .filter(({ names }) => names.length)
