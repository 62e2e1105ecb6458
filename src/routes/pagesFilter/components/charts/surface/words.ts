import { widthOf } from './measure'

export const cut = (name: string, most: number) => (name.length > most ? `${name.slice(0, most)}...` : name)

/** Cuts a name to so many characters, and further where it would not fit. */
export function cutToFit(name: string, most: number, size: number, room: number) {
  let length = Math.min(most, name.length)
  while (length > 1 && widthOf(cut(name, length), size) > room) length--
  return cut(name, length)
}

/** Breaks between any two characters. */
export function wrap(words: string, size: number, room: number) {
  const lines = ['']
  for (const character of words) {
    if (widthOf(lines.at(-1) + character, size) > room) lines.push('')
    lines[lines.length - 1] += character
  }
  return lines
}

export type Figure = number | string | null

export const isGiven = (figure?: Figure): figure is number | string => figure != null && figure !== ''
