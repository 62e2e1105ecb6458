import { $routes } from '@/common/taps/profiles'
import type { Link } from './figure'

/** A party as the court services send it. A person's `pid` is a `personId`. */
export interface NameKey {
  name?: string | null
  pid?: string | null
  /** 1 an enterprise, 2 a person; as a number or its text. */
  isCompany?: number | string | null
}

/** The field `nameKeyBOList`: the parties by their role. */
export type NameKeyGroups = { partyTypeName?: string | null; nameKeyBOList?: NameKey[] | null }[] | null

/** What a party with an id is taken for when its `isCompany` is neither 1 nor 2. */
export type Otherwise = 'enterprise' | 'person' | 'text'

export interface PartyName {
  name: string
  link?: Link
  /** Grey, and a tap on it is the row's. */
  faint?: boolean
}

export interface PartyGroup {
  /** Left out for a bare list of names. */
  role?: string
  names: PartyName[]
}

/** What `PartyList` draws. */
export interface Parties {
  groups: PartyGroup[]
  /** With "several" a name that stands alone has no number. */
  numbered?: boolean | 'several'
  /** Each name is cut to one line. */
  cut?: boolean
  /** What folds to five lines: all as one block, each role by itself, or nothing. */
  fold?: 'all' | 'role' | 'none'
  /** Other heights than those of five lines, as `FoldBox` takes them. */
  heights?: { max: number; cut?: number }
  /** What unfolds and folds it, as `FoldBox` takes them. */
  texts?: { expandText: string; foldText: string }
  /** The dash stands also where the role is unknown. */
  dashed?: boolean
  /** The names share their lines. */
  sideBySide?: boolean
  /** The names share their lines with this between them: "被告-甲,乙". */
  separator?: string
}

/** Where a party's name leads. One without an id leads nowhere. */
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
