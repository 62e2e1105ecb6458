/** The hash of a text as a whole number (FNV-1a). */
function seedOf(text: string) {
  let hash = 0x811c9dc5
  for (let i = 0; i < text.length; i++) hash = Math.imul(hash ^ text.charCodeAt(i), 0x01000193)
  return hash >>> 0
}

/** A random generator that always gives the same results for the same seed and number. */
export class Dice {
  #state: number

  constructor(seed: string, number = 0) {
    this.#state = seedOf(seed) + Math.imul(number, 0x9e3779b1)
  }

  /** A random number from 0 up to, but not including, 1. */
  next() {
    this.#state = (this.#state + 0x6d2b79f5) | 0
    let mixed = Math.imul(this.#state ^ (this.#state >>> 15), 1 | this.#state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32
  }

  /** A random whole number from `from` to `to`, both included. */
  whole(from: number, to: number) {
    return from + Math.floor(this.next() * (to - from + 1))
  }

  chance(share: number) {
    return this.next() < share
  }

  pick<T>(options: readonly T[]) {
    return options[Math.floor(this.next() * options.length)]
  }

  /** A random choice of `count` options, each at most once and in their original order. */
  some<T>(options: readonly T[], count: number) {
    let left = options.length
    return options.filter(() => this.next() * left-- < count && count-- > 0)
  }

  digits(length: number) {
    return String(Math.floor(this.next() * 10 ** length)).padStart(length, '0')
  }

  hex(length: number) {
    let text = ''
    while (text.length < length)
      text += Math.floor(this.next() * 2 ** 32)
        .toString(16)
        .padStart(8, '0')
    return text.slice(0, length)
  }
}

/** Calls `make` when the value is first needed, and keeps the result. */
export function once<T>(make: () => T) {
  let made: { value: T } | undefined
  return () => (made ??= { value: make() }).value
}

/** Calls `make` only once for each object, and keeps the results. */
export function remembered<Thing extends object, T>(make: (thing: Thing) => T) {
  const known = new WeakMap<Thing, { value: T }>()
  return (thing: Thing) => {
    let made = known.get(thing)
    if (!made) known.set(thing, (made = { value: make(thing) }))
    return made.value
  }
}

export function groupBy<T, Key>(rows: T[], keyOf: (row: T) => Key) {
  const groups = new Map<Key, T[]>()
  for (const row of rows) {
    const key = keyOf(row)
    const group = groups.get(key)
    if (group) group.push(row)
    else groups.set(key, [row])
  }
  return groups
}

export const sumOf = <T>(rows: T[], numberOf: (row: T) => number) => rows.reduce((sum, row) => sum + numberOf(row), 0)
