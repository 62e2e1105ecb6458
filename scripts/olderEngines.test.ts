/*
 * Runs one-line style sheets through the plugin and compares the printed CSS character by
 * character. One table covers how layers turn into specificity, the other the fallback that is
 * added after a rule.
 */
import postcss from 'postcss'
import { expect, test } from 'vitest'
import { olderEngines } from './olderEngines.ts'

const lowered = (css: string) => postcss([olderEngines]).process(css, { from: undefined }).css
const up = (height: number) => ':not(#\\#)'.repeat(height)

// In the nested case only the outer rule gets the height 2 of `utilities`: the parent of `&:hover`
// is itself a rule, which gives 0.
test.each([
  ['the base layer', '@layer base{a:hover{top:0}}', 'a:hover{top:0}'],
  ['the components layer', '@layer components{a.b,.c d{top:0}}', `a${up(1)}.b,${up(1)}.c d{top:0}`],
  ['the utilities layer', '@layer utilities{:is(.a>*){top:0}}', `${up(2)}:is(.a>*){top:0}`],
  ['a rule outside of all layers', '@media print{*::before{top:0}}', `@media print{*${up(3)}::before{top:0}}`],
  ['a nested rule', '@layer utilities{.a{&:hover{top:0}}}', `${up(2)}.a{&:hover{top:0}}`],
  ['the steps of an animation', '@keyframes a{to{top:0}}', '@keyframes a{to{top:0}}'],
  ['the statement that orders the layers', '@layer base,utilities;', ''],
])('CSS layers are replaced by specificity: %s', (_, css, expected) => {
  expect(lowered(css)).toBe(expected)
})

test.each([
  ['height:calc(50dvh - var(--a))', 'height:1dvh', 'height:calc(50vh - var(--a))'],
  ['overflow:clip', 'overflow:clip', 'overflow:hidden'],
  ['overflow-wrap:anywhere', 'overflow-wrap:anywhere', 'word-break:break-word'],
  ['rotate:45deg', 'translate:0', 'transform:rotate(45deg)'],
  ['translate:var(--x) var(--y)', 'translate:0', 'transform:translate(var(--x),var(--y))'],
])('%s gets a fallback for browsers that lack it', (young, lacking, old) => {
  // The layer `base` has height 0, so neither selector is raised. `color:red` isn't repeated,
  // because the fallback holds only the replaced declaration.
  expect(lowered(`@layer base{a{color:red;${young}}}`)).toBe(
    `a{color:red;${young}}@supports not (${lacking}){a{${old}}}`,
  )
})
