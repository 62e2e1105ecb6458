/*
 * Mounts the keyword box with "云屿" in it, performs one action per case, and compares the emitted
 * events, including their order, with the expected list.
 */
import { expect, test } from 'vitest'
import { createApp, nextTick } from 'vue'
import KeywordBox from './KeywordBox.vue'

type Box = { input: HTMLInputElement; form: HTMLFormElement }

function type({ input }: Box, text: string) {
  input.value = text
  // Setting `value` from a script fires no event, so the input event is sent by hand.
  input.dispatchEvent(new Event('input'))
}
const submit = ({ form }: Box) => form.dispatchEvent(new Event('submit'))
const cross = ({ form }: Box) => form.querySelector<HTMLElement>('[aria-label="清空"]')!.click()

test.each([
  ['submitting the keyword', {}, submit, ['search', 'filter']],
  ['typing a longer keyword', {}, (box: Box) => type(box, '云屿科技'), []],
  ['typing a longer keyword with the prop `live`', { live: true }, (box: Box) => type(box, '云屿科技'), ['filter']],
  ['deleting the keyword by hand', {}, (box: Box) => type(box, ''), ['filter']],
  ['a tap on the cross', {}, cross, ['filter', 'clear']],
])('the keyword box emits the right events after %s', async (_, props, act, told) => {
  const events: string[] = []
  // Vue treats a prop such as `onSearch` as the listener for `search`, so each event adds its
  // lower-case name to `events`.
  const listeners = Object.fromEntries(
    ['Search', 'Filter', 'Clear'].map(name => [`on${name}`, () => events.push(name.toLowerCase())]),
  )
  const root = document.createElement('div')
  createApp(KeywordBox, { modelValue: '云屿', ...props, ...listeners }).mount(root)
  act({ input: root.querySelector('input')!, form: root.querySelector('form')! })
  // Events that the component emits from a watcher come only with Vue's next update.
  await nextTick()
  expect(events).toEqual(told)
})
