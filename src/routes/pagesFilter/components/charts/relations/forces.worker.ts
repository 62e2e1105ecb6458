/*
 * Runs the force simulation off the main thread, answering each message once.
 */
import '@/kit/polyfills'
import { placesOf } from './forces'

onmessage = ({ data }) => postMessage(placesOf(data))
