import type { CapacitorConfig } from '@capacitor/cli'
import { readFileSync } from 'node:fs'

// Set by scripts/phones.mjs.
const { APP_ID, PHONES_DEBUG, PHONES_FOLDER = 'phones' } = process.env

const onlyForIphones = ['@capacitor-community/apple-sign-in', '@capacitor-community/advertising-id']
const plugins = Object.keys(JSON.parse(readFileSync('package.json', 'utf8')).dependencies).filter(
  name => name.includes('capacitor') && name !== '@capacitor/core',
)

const config: CapacitorConfig = {
  appId: APP_ID,
  appName: 'Veqora',
  webDir: `${PHONES_FOLDER}/web`,
  // The bridge would log every request with its token.
  loggingBehavior: 'none',
  android: { path: `${PHONES_FOLDER}/android`, includePlugins: plugins.filter(name => !onlyForIphones.includes(name)) },
  ios: { path: `${PHONES_FOLDER}/ios` },
  plugins: {
    // Neither the API nor the hosts of pictures and files can be expected to allow the shell's origin.
    CapacitorHttp: { enabled: true },
    // "LIGHT" means dark icons. Android's web view lies between the bars and above the keyboard, as the page asks for
    // no "viewport-fit=cover" there: only the newest web views could tell it where the bars are.
    SystemBars: { style: 'LIGHT', insetsHandling: 'native' },
  },
  ...(PHONES_DEBUG && { server: { cleartext: true } }),
}

export default config
