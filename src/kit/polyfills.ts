// Adds functions that the oldest supported browsers lack (Chrome 88, iOS 15). So the code can use all array methods up
// to ES2023, the `lib` in `tsconfig.json`.
function add<Owner extends object>(owner: Owner, members: ThisType<Owner> & Record<string, unknown>) {
  // Fills gaps in built-in objects as soon as the module loads, so it has to be imported before
  // code that calls these methods. A member is defined only if its name is missing, so a browser's
  // own version stays in use. Leaving out `enumerable` keeps the additions out of `for...in` loops
  // over arrays.
  for (const [name, value] of Object.entries(members))
    if (!(name in owner)) Object.defineProperty(owner, name, { value, configurable: true, writable: true })
}

type Test = (item: unknown, index: number, list: unknown[]) => unknown

function at(this: ArrayLike<unknown>, index: number) {
  // With three items, -1 reads index 2.
  return this[index < 0 ? this.length + index : index]
}

// Typed arrays inherit from one shared prototype that has no global name, so it is reached through
// `Int8Array.prototype`.
for (const list of [String.prototype, Object.getPrototypeOf(Int8Array.prototype)]) add(list, { at })
add(Array.prototype as unknown[], {
  at,
  findLastIndex(test: Test) {
    let index = this.length - 1
    while (index >= 0 && !test(this[index], index, this)) index--
    return index
  },
  findLast(test: Test) {
    // Without a match the index is -1, and `this[-1]` is undefined.
    return this[this.findLastIndex(test)]
  },
  toReversed() {
    return [...this].reverse()
  },
  toSorted(order?: (one: unknown, other: unknown) => number) {
    return [...this].sort(order)
  },
  toSpliced(...change: [number, number]) {
    const copy = [...this]
    copy.splice(...change)
    return copy
  },
  with(index: number, item: unknown) {
    const copy = [...this]
    copy[index < 0 ? this.length + index : index] = item
    return copy
  },
})
add(Object, { hasOwn: (owner: object, name: PropertyKey) => Object.prototype.hasOwnProperty.call(owner, name) })
add(AbortSignal, {
  timeout(ms: number) {
    const controller = new AbortController()
    setTimeout(() => controller.abort(), ms)
    return controller.signal
  },
})
add(AbortSignal.prototype, {
  throwIfAborted() {
    if (this.aborted) throw new DOMException('The work was given up', 'AbortError')
  },
})
