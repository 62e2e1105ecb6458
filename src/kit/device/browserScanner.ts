import { createApp } from 'vue'
import { showToast } from '../dialogs'
import { front } from '../pages'
import CameraScanner from './CameraScanner.vue'

const openCamera = () => navigator.mediaDevices?.getUserMedia({ video: { facingMode: 'environment' } }).catch(() => undefined)

/** Lays the camera's picture over the app until it shows a code, the user closes it or goes back. */
export async function scanInBrowser () {
  const camera = await openCamera()
  if (!camera) {
    showToast('无法使用相机')
    return undefined
  }
  let close: () => void
  const text = await new Promise<string | undefined>(resolve => { close = showScanner(camera, resolve) })
  close!()
  for (const track of camera.getTracks()) track.stop()
  return text
}

function showScanner (camera: MediaStream, onClose: (text?: string) => void) {
  const handlers = front.value?.hooks.back
  const back = () => {
    onClose()
    return true
  }
  const place = document.querySelector('#app')!.appendChild(document.createElement('div'))
  const scanner = createApp(CameraScanner, { camera, onClose })
  scanner.mount(place)
  handlers?.add(back)
  return () => {
    handlers?.delete(back)
    scanner.unmount()
    place.remove()
  }
}
