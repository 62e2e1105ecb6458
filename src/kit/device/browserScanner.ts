import { showToast } from '../dialogs'
import { drawIn } from '../overlay'
import { front } from '../pages'
import CameraScanner from './CameraScanner.vue'

const openCamera = () =>
  navigator.mediaDevices?.getUserMedia({ video: { facingMode: 'environment' } }).catch(() => undefined)

/** Lays the camera's picture over the app until it shows a code, the user closes it or goes back. */
export async function scanInBrowser() {
  const camera = await openCamera()
  if (!camera) {
    showToast('无法使用相机')
    return undefined
  }
  const backHandlers = front.value!.hooks.back
  return new Promise<string | undefined>(resolve => {
    const remove = drawIn(document.querySelector('#app')!, CameraScanner, { camera, onClose })
    backHandlers.add(back)

    function onClose(text?: string) {
      remove()
      backHandlers.delete(back)
      for (const track of camera!.getTracks()) track.stop()
      resolve(text)
    }
    function back() {
      onClose()
      return true
    }
  })
}
