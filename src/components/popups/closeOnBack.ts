import { toValue, type MaybeRefOrGetter, type Ref } from 'vue'
import { onBackPress } from '@/kit/pages'

/** While a popup or panel is open over the page, the phone's back key closes it and doesn't leave the page. */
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
