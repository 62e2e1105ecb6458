import { $routes } from '@/common/taps/profiles'
import type { Link } from './figure'

/** A party as the court services send it. A person's `pid` is a `personId`. */
export interface NameKey {
  name?: string | null
  pid?: string | null
  /** 1 for an enterprise, 2 for a person, as a number or a text. */
  isCompany?: number | string | null
}

/** The field `nameKeyBOList` of a record: its parties, grouped by their role. */
export type NameKeyGroups = { partyTypeName?: string | null; nameKeyBOList?: NameKey[] | null }[] | null

/** What a party with an id is taken for when its `isCompany` is neither 1 nor 2. */
export type Otherwise = 'enterprise' | 'person' | 'text'

export interface PartyName {
  name: string
  link?: Link
  /** The name is grey, and a tap on it goes to the row. */
  faint?: boolean
}

export interface PartyGroup {
  /** Left out where the names have no roles. */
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
  /** What folds if it is longer than five lines: all names as one block, each role by itself, or nothing. */
  fold?: 'all' | 'role' | 'none'
  /** Replaces the height of five lines; passed on to `FoldBox`. */
  heights?: { max: number; cut?: number }
  /** The texts of the button that unfolds and folds the names; passed on to `FoldBox`. */
  texts?: { expandText: string; foldText: string }
  /** The dash between role and names stands even if the role is an empty text. */
  dashed?: boolean
  /** The names stand side by side, and wrap. */
  sideBySide?: boolean
  /** Stands between the names, which then share their lines: "被告-甲,乙". */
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

/** A role without parties is left out. */
export const fromNameKeys = (groups: NameKeyGroups | undefined, otherwise: Otherwise): PartyGroup[] =>
  (groups ?? [])
    .map(({ partyTypeName, nameKeyBOList }) => ({
      role: partyTypeName ?? '',
      names: (nameKeyBOList ?? []).map(key => ({ name: key.name || '-', link: linkOf(key, otherwise) })),
    }))
    .filter(({ names }) => names.length)
