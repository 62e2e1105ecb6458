/*
 * Builds trees from service settings, applies ticks by position code and checks which leaf codes
 * would be sent as unticked.
 */
import { expect, test } from 'vitest'
import { clueTypeTree, relateTree, savedTicks, unticked } from './tickTrees'

const leaf = (clueType: string, selectedStatus: number) => ({ clueType, selectedStatus })
/**
 * The parents' own states contradict their leaves on purpose: only the leaves "a" and "deep" count
 * as saved ticks.
 */
const tree = clueTypeTree({
  clueTypeBos: [
    { selectedStatus: 1, subTypeBos: [{ subTypeBos: [leaf('a', 1), leaf('b', 0)] }, { subTypeBos: [leaf('c', 0)] }] },
    { selectedStatus: 0, subTypeBos: [{ subTypeBos: [{ subTypeBos: [leaf('deep', 1)] }] }] },
  ],
})

// No node here has a name, so only position codes such as "/0" and "/1/0" tell them apart.
test.each([
  ['saved ticks that differ from the state of their parents', savedTicks(tree), ['b', 'c']],
  ['a ticked parent', [tree[0].code], ['deep']],
  ['a tick on one of two parents of the same name', [tree[1].children[0].code], ['a', 'b', 'c']],
  ['all ticks', tree.map(({ code }) => code), []],
])("with %s, the types of clue that aren't ticked are sent", (_, ticks, sent) =>
  expect(unticked(tree, ticks)).toEqual(sent),
)

test('a kind of related party without children is a leaf', () => {
  const kinds = relateTree({
    relateEntBo: [
      { id: 1, subBos: [{ id: 2 }] },
      { id: 3, subBos: [] },
    ],
  })
  expect(unticked(kinds, savedTicks(kinds))).toEqual([2, 3])
})
