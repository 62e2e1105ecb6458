/*
 * Keeps at most one sheet open. `remove` closes it and then becomes a no-op, so it can be called
 * again when nothing is open.
 */
import { ref } from 'vue'
import type { Carrier } from '../carrier'
import { drawIn } from '../../overlay'
import CarrierSheet from './CarrierSheet.vue'

let remove = () => {}
/**
 * The sheet gets the ref itself, so `toast` changes the text in a sheet that is already open.
 */
const notice = ref('')

/** Simulates the carrier's one-click sign-in in a browser. */
export const carrier: Carrier = {
  async check() {},
  async open(style, { authorised, left }) {
    remove()
    const close = drawIn(document.querySelector('#app')!, CarrierSheet, {
      sheet: style,
      notice,
      onAuthorised: authorised,
      onLeft(code: number) {
        remove()
        left({ code })
      },
    })
    remove = () => {
      close()
      remove = () => {}
    }
  },
  async close() {
    remove()
  },
  async toast(text, duration) {
    notice.value = text
    setTimeout(() => {
      notice.value = ''
    }, duration)
  },
}
