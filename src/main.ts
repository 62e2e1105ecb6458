import './kit/polyfills'
import './style.css'
import { createApp, watch } from 'vue'
import App from './App.vue'
import { agreePrivacy, launch, watchNetwork } from '@/common/start/launch'
import { installMembers } from '@/common/start/members'
import { findStartFile, reportMissingCode } from '@/common/api/networkPages'
import { restartAt } from './dev/restart'
import { fetchAhead } from './fetchAhead'
import { settleIphone } from './kit/device/iphone'
import { isNative } from './kit/device/platform'
import { startShell } from './kit/device/startShell'
import { front, homeUrl, startPages } from './kit/pages'
import { afterPaint } from './kit/paint'
import { errorPage, loadPage } from './pages'
import { askForHome } from './routes/pages/index/questions'
import { subject } from './store'

if (import.meta.env.MODE !== 'production') window.restartAt = restartAt
// The start is a function, because the bundler would write one more file for every page if this module had a top-level
// `await`.
async function start() {
  // Some browsers run this script before the styles have loaded. Without them, the app would be unformatted text.
  while (!getComputedStyle(document.body).getPropertyValue('--column')) await afterPaint()
  settleIphone()
  await launch()
  if (['/', homeUrl].includes(location.pathname)) askForHome()
  const app = createApp(App)
  installMembers(app)
  app.mount('#app')

  await startPages({ load: loadPage, findStartFile, onMissingCode: reportMissingCode, errorPage, subject })
  document.getElementById('wait')!.remove()
  if (isNative) void startShell()
  void watchNetwork()
  void agreePrivacy(async () => (await import('./privacyConsent')).askConsent())

  // The phone apps contain all their files, so there is nothing to fetch ahead.
  if (!import.meta.env.DEV && !isNative)
    watch(front, page => page && fetchAhead(page).catch(console.warn), { immediate: true })
}

/**
 * Whether the app runs in a frame of itself. If the host doesn't send the `frame-ancestors` of docs/hosting.md, a
 * website that the app shows in a frame could in turn show the app in a hidden frame, and trick the user into tapping
 * there (clickjacking).
 */
function isInsideItself() {
  try {
    return top !== window && Boolean(top!.location.href)
  } catch {
    return false
  }
}

// A browser without `inset` is too old for the app. It keeps showing the message from `index.html`.
if (CSS.supports('inset', '0') && !isInsideItself()) void start()
