import { dimensionGroups, dimensions, findDimension } from '@/config/dimensions'
import type { OutlineName } from '@/data/outlines'

export interface Picture {
  outline: OutlineName
  /** Undefined for a grey icon. */
  colour?: string
  /** Adds a small clock, which stands for history records. */
  clock: boolean
  wide?: boolean
}

/**
 * The icon of one of an enterprise's dimensions (kinds of records); undefined if there is none. `group` is the code or
 * name of the dimension's group.
 */
export function findPicture(group: string, name: string, disabled = false): Picture | undefined {
  const dimension = findDimension(group, name)
  if (!dimension) return undefined
  const other = dimension.like ?? (disabled ? dimension.grey : undefined)
  if (other) return findPicture(...(other.split(':') as [string, string]), disabled)
  const outline = dimension.icon ?? dimensions.find(current => `历史${current.name}` === name)?.icon
  return (
    outline && {
      outline,
      colour: disabled ? undefined : dimensionGroups[dimension.group].colour,
      clock: dimension.group === 'history',
      wide: dimension.wide,
    }
  )
}
