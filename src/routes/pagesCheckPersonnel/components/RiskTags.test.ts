/*
 * Mounts `RiskTags` in a detached element and reads its buttons, with the type codes as numbers
 * and as strings.
 */
import { expect, test } from 'vitest'
import { createApp } from 'vue'
import RiskTags from './RiskTags.vue'

test.each([Number, String])('tags show the risks, the more serious ones first, if their type comes as a %o', type => {
  // The tag with type 1 must not appear, and 3 must come before 2.
  const tags = { 高新技术企业: 1, 限制高消费: 2, 失信被执行人: 3 }
  const tagList = Object.entries(tags).map(([name, code]) => ({ name, type: type(code) }))
  const root = document.createElement('div')
  createApp(RiskTags, { row: { tagList } }).mount(root)
  const shown = Array.from(root.querySelectorAll('button'), tag => tag.textContent.trim())
  expect(shown).toEqual(['失信被执行人', '限制高消费'])
})
