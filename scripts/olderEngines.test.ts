import postcss from 'postcss'
import { expect, test } from 'vitest'
import { olderEngines } from './olderEngines.ts'

const lowered = (css: string) => postcss([olderEngines]).process(css, { from: undefined }).css
const up = (height: number) => ':not(#\\#)'.repeat(height)

test.each([
  ['the lowest layer', '@layer base{a:hover{top:0}}', 'a:hover{top:0}'],
  ['a widget', '@layer components{a.b,.c d{top:0}}', `a${up(1)}.b,${up(1)}.c d{top:0}`],
  ['a utility', '@layer utilities{:is(.a>*){top:0}}', `${up(2)}:is(.a>*){top:0}`],
  ['what is in no layer', '@media print{*::before{top:0}}', `@media print{*${up(3)}::before{top:0}}`],
  ['a rule within a rule', '@layer utilities{.a{&:hover{top:0}}}', `${up(2)}.a{&:hover{top:0}}`],
  ['an animation', '@keyframes a{to{top:0}}', '@keyframes a{to{top:0}}'],
  ['the order of the layers', '@layer base,utilities;', ''],
])('specificity keeps the place of %s', (_, css, expected) => {
  expect(lowered(css)).toBe(expected)
})

test.each([
  ['height:calc(50dvh - var(--a))', 'height:1dvh', 'height:calc(50vh - var(--a))'],
  ['overflow:clip', 'overflow:clip', 'overflow:hidden'],
  ['overflow-wrap:anywhere', 'overflow-wrap:anywhere', 'word-break:break-word'],
  ['rotate:45deg', 'translate:0', 'transform:rotate(45deg)'],
  ['translate:var(--x) var(--y)', 'translate:0', 'transform:translate(var(--x),var(--y))'],
])('%s has a stand-in where it is unknown', (young, lacking, old) => {
  expect(lowered(`@layer base{a{color:red;${young}}}`)).toBe(
    `a{color:red;${young}}@supports not (${lacking}){a{${old}}}`,
  )
})
