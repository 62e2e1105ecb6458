import { expect, test } from 'vitest'
import { shallowReactive } from 'vue'
import { below } from './inOrder'
import type { Answered } from '@/components/records/useAnswer'

const newAnswer = () => shallowReactive({ state: 'loading' } as { -readonly [Key in keyof Answered]: Answered[Key] })

test('rows wait for the sum above them, but stay while it alone is asked for again', () => {
  const [sum, rows] = [newAnswer(), newAnswer()]
  const shown = below(sum, rows)
  rows.state = 'ready'
  expect(shown.value.state).toBe('loading')
  sum.state = 'failed'
  expect(shown.value.state).toBe('ready')
  sum.state = 'loading'
  expect(shown.value.state).toBe('ready')
  sum.state = 'ready'

  rows.state = sum.state = 'loading'
  rows.state = 'ready'
  expect(shown.value.state).toBe('loading')
})
