import { showToast } from '../dialogs'
import { drawIn } from '../overlay'
import { front, type Page } from '../pages'
import CameraScanner from './CameraScanner.vue'

const openCamera = () =>
  navigator.mediaDevices?.getUserMedia({ video: { facingMode: 'environment' } }).catch(() => undefined)

/** Shows the camera picture until a code is read or the user closes the picture. Gives the code's text, if any. */
export async function scanInBrowser(page: Page) {
  const camera = await openCamera()
  const letGo = () => camera?.getTracks().forEach(track => track.stop())
  if (front.value !== page) return letGo()
  if (!camera) {
    showToast('无法使用相机')
    return undefined
  }
  const { hooks } = page
  return new Promise<string | undefined>(resolve => {
    const remove = drawIn(document.querySelector('#app')!, CameraScanner, { camera, onClose })
    hooks.back.add(back)
    hooks.unload.add(onClose)

    function onClose(text?: string) {
      remove()
      hooks.back.delete(back)
      hooks.unload.delete(onClose)
      letGo()
      resolve(text)
    }
    function back() {
      onClose()
      return true
    }
  })
}
