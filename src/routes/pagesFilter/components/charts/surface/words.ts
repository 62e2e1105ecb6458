import { cutText } from '@/common/text/values'
import { widthOf } from './measure'

/** Cuts a name to at most `most` characters. If they are still wider than `room` px, the name is cut further. */
export function cutToFit(name: string, most: number, size: number, room: number) {
  let length = Math.min(most, Array.from(name).length)
  while (length > 1 && widthOf(cutText(name, length), size) > room) length--
  return cutText(name, length)
}

function fill(words: string, size: number, room: number) {
  const lines = ['']
  for (const character of words) {
    if (widthOf(lines.at(-1) + character, size) > room) lines.push('')
    lines[lines.length - 1] += character
  }
  return lines
}

/**
 * Breaks a text into as few lines as fit into the width, all about equally long. A line may end after any character.
 */
export function wrap(words: string, size: number, room: number) {
  const { length } = fill(words, size, room)
  let even = widthOf(words, size) / length
  while (even < room && fill(words, size, even).length > length) even += size / 2
  return fill(words, size, Math.min(even, room))
}

export type Figure = number | string | null

export const isGiven = (figure?: Figure): figure is number | string => figure != null && figure !== ''
