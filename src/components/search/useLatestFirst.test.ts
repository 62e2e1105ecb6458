import { expect, test } from 'vitest'
import { shallowRef } from 'vue'
import { runHooks } from '@/kit/stack'
import { useInPage } from '@/kit/testing'
import { useLatestFirst } from './useLatestFirst'

test('an opened item moves to the top of the list, but only once another page covers the list', () => {
  const answer = shallowRef(['甲', '乙', '丙'])
  const { used, page } = useInPage(() =>
    useLatestFirst(
      () => answer.value,
      name => name,
    ),
  )
  const shown = () => used.list.value.join('')
  used.note('丙')
  expect(shown()).toBe('甲乙丙')
  runHooks(page, 'hide')
  expect(shown()).toBe('丙甲乙')
  runHooks(page, 'show')
  used.note('丁')
  runHooks(page, 'hide')
  expect(shown()).toBe('丁丙甲乙')
  // The request for this answer was sent before the tap on 丁, so 丁 is missing in the answer.
  answer.value = ['丙', '甲', '乙']
  expect(shown()).toBe('丁丙甲乙')
  runHooks(page, 'show')
  expect(shown()).toBe('丁丙甲乙')
  answer.value = ['戊', '丁', '甲']
  expect(shown()).toBe('戊丁甲')
})
