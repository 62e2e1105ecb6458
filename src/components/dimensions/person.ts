// Finds the pages and icons of a person's dimensions (kinds of records).
import { writePerson } from '@/common/subject/person'
import { findPersonDimension, findPersonGroup, findPersonPage, personGroups } from '@/config/personDimensions'
import { showToast } from '@/kit/dialogs'
import { navigateTo, pageUrl } from '@/kit/pages'
import { findPicture, type Picture } from './picture'

interface Cell {
  id?: number | string | null
  name: string
  disable?: boolean
  relCount?: number | null
  /** In the page's address, `selIndex=0` means that the sub-tab for current records opens. This is also the default. */
  selIndex?: 0
}

/**
 * Opens the page with a person's records of one kind. If the person has only past records of this kind, the page with
 * the past records opens. `pos` is the code or name of the group that contains the kind of records.
 */
export function openPersonDimension(
  person: Parameters<typeof writePerson>[0],
  pos: string,
  { id, name, disable, relCount, selIndex }: Cell,
  move = navigateTo,
) {
  if (disable && !relCount) return showToast('暂无相关信息')
  const selName = disable ? name.replace(/^(历史)?/, '历史') : name
  const target = findPersonPage(disable ? 'history' : pos, selName)
  if (!target) return
  writePerson({ ...person, selId: String(id ?? ''), selName })
  const query = selIndex === undefined || target.query.selIndex ? target.query : { ...target.query, selIndex }
  void move(pageUrl(target.page, query))
}

/** The icon of one of a person's dimensions (kinds of records); undefined if there is none. */
export function findPersonPicture(group: string, name: string, disabled = false): Picture | undefined {
  const dimension = findPersonDimension(group, name)
  if (!dimension) return undefined
  const borrowed = (row: string) => findPicture(...(row.split(':') as [string, string]), disabled)
  const { icon, like, grey, pastLike = 'history:历史对外投资' } = dimension
  if (findPersonGroup(group) === 'history') return borrowed(pastLike)
  if (like) return borrowed(like)
  if (disabled && grey && grey !== 'never') return borrowed(grey)
  const colour = disabled && !grey ? undefined : personGroups[dimension.group].colour
  return icon && { outline: icon, colour, clock: false }
}
