/*
 * Types twice into one mounted name field, with a prepared response for each input, and compares
 * the buttons with the names in that response.
 */
import { expect, test, vi } from 'vitest'
import { ask } from '@/common/api/request'
import { drawInPage } from '@/kit/testing'
import EnterpriseNameField from './EnterpriseNameField.vue'

vi.mock('@/common/api/request', () => ({ ask: vi.fn() }))

test('the suggestions are those of the latest response, also if two enterprises have the same name', async () => {
  const { root } = drawInPage(EnterpriseNameField, { modelValue: '星河' })
  const input = root.querySelector('input')!

  async function type(text: string, ...names: string[]) {
    const leftList = names.map(name => ({ entName: name, entNameNormal: name }))
    vi.mocked(ask).mockResolvedValueOnce({ ok: true, data: { leftList }, body: {} as never })
    input.value = text
    input.dispatchEvent(new Event('input'))
    // A timer runs after the pending promise callbacks, so the mocked response has arrived and Vue
    // has redrawn the list.
    await new Promise(resolve => setTimeout(resolve))
    expect(Array.from(root.querySelectorAll('button'), ({ textContent }) => textContent)).toEqual(names)
  }

  await type('星河', '星河商行', '星河商行', '星河贸易')
  // One name returns from the first list, so a leftover or reused button would show here.
  await type('星河商', '星河商贸', '星河商行', '星河商务')
})
