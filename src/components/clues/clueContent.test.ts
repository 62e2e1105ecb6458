/*
 * Checks how the stored JSON of a clue becomes either a sentence or a list of lines. The type of
 * the clue decides which of the two is expected, and content of the wrong shape gives undefined.
 */
import { expect, test } from 'vitest'
import { contentOf } from './clueContent'

const json = JSON.stringify
/**
 * A reference to an enterprise. Its JSON is put inside a line's `value` as text, so it is encoded
 * twice and must be parsed twice.
 */
const linked = { key: 'p1', value: '云屿科技' }

// prettier-ignore
test.each<[string, object, object]>([
  ['a text', { key: '案号', value: '执1号', sign: 0 }, { label: '案号', text: '执1号', red: false }],
  ['a red text without a label', { key: null, value: '5万元', sign: 1 }, { label: '', text: '5万元', red: true }],
  ['a number', { value: 0 }, { label: '', text: '0', red: false }],
  ['"null" is a dash, never red', { value: 'null', sign: 1 }, { label: '', text: '-', red: false }],
  ['an empty value is a dash, never red', { value: '', sign: 1 }, { label: '', text: '-', red: false }],
  ['two dashes are not red', { value: '--', sign: 1 }, { label: '', text: '--', red: false }],
  ['one name', { value: json(linked) }, { label: '', names: [{ pid: 'p1', name: '云屿科技' }] }],
  ['several names, one of them without a page', { value: json([linked, null, { key: null, value: '' }]) }, { label: '', names: [{ pid: 'p1', name: '云屿科技' }, { pid: '', name: '-' }] }],
  ['a text that only begins like JSON', { value: '{暂定}名称' }, { label: '', text: '{暂定}名称', red: false }],
  ['JSON that is cut off', { value: '[{"key":"p1"' }, { label: '', text: '[{"key":"p1"', red: false }],
])('a line in a clue: %s', (_, entry, line) => {
  // The null entry must be skipped, and the line after it must come out whole whatever the tested
  // entry holds.
  const clueContentObj = json([entry, null, { key: '法院', value: '临江法院' }])
  expect(contentOf({ clueType: '110404', clueContentObj })).toEqual({ lines: [line, { label: '法院', text: '临江法院', red: false }] })
})

// The type may come as a number, as 110101 does here, and must still find its verb.
test.each([
  ['100102', '增加到'],
  [110101, '减少到'],
  ['120401', '变更为'],
])('a clue of type %s is shown as a sentence with "%s"', (clueType, verb) => {
  // A missing side of the change is shown as a dash, so the sentence stays complete.
  expect(contentOf({ clueType, clueContentObj: json({ altBefore: '甲', altAfter: null }) })).toEqual({
    sentence: { before: '甲', verb, after: '-' },
  })
})

// The last two rows are valid JSON of the wrong shape: an object where lines are expected, and a
// list where a change is expected.
test.each([
  ['110404', null],
  ['110404', ''],
  ['110404', 'null'],
  ['110404', '[{"key":'],
  ['110404', '{"altBefore":"甲"}'],
  ['100102', '[]'],
])('a clue of type %s shows nothing for the content %o', (clueType, clueContentObj) => {
  expect(contentOf({ clueType, clueContentObj })).toBeUndefined()
})

// An empty list was read successfully, so it must differ from unreadable content, which gives
// undefined.
test('the content "[]" has no lines', () => {
  expect(contentOf({ clueType: '110404', clueContentObj: '[]' })).toEqual({ lines: [] })
})
