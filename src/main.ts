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
// An await outside a function would make the bundler write one more file for every page.
async function start() {
  // Not every browser waits for the styles, and when they don't come, the app is a heap of words.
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

  // A shell has all its files at hand.
  if (!import.meta.env.DEV && !isNative)
    watch(front, page => page && fetchAhead(page).catch(console.warn), { immediate: true })
}

/** A site that the app frames could frame the app in turn, unseen, and have the user tap there. */
function isInsideItself() {
  try {
    return top !== window && Boolean(top!.location.href)
  } catch {
    return false
  }
}

// An older browser keeps what `index.html` tells it.
if (CSS.supports('inset', '0') && !isInsideItself()) void start()
