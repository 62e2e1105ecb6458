import { fetchPart } from '../opening'
import { front } from '../pages'

/** Reads one code with the phone's camera; undefined when the user cancels or the camera can't be used. */
export async function scanCode() {
  const page = front.value!
  const scanner = await fetchPart(() => import('./browserScanner'))
  return scanner?.scanInBrowser(page)
}
