import { toValue, type MaybeRefOrGetter, type Ref } from 'vue'
import { onBackPress } from '@/kit/pages'

/** The phone's back key closes what lies over the page before it leaves the page. */
export function closeOnBack(isOpen: Ref<boolean>): void
export function closeOnBack(isOpen: () => boolean, close: () => void): void
export function closeOnBack(isOpen: MaybeRefOrGetter<boolean>, close?: () => void) {
  onBackPress(from => {
    if (from !== 'phone' || !toValue(isOpen)) return false
    if (close) close()
    else (isOpen as Ref<boolean>).value = false
    return true
  })
}
