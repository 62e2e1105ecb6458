// The changes that the app needs in Capacitor's project templates.
import { readFileSync, writeFileSync } from 'node:fs'

const SCHEME = 'veqora'

const manifest = 'android/app/src/main/AndroidManifest.xml'
const values = 'android/app/src/main/res/values'
const project = 'ios/App/App.xcodeproj/project.pbxproj'
const info = 'ios/App/App/Info.plist'

// prettier-ignore
const permissions = [
  'INTERNET', 'CAMERA', 'ACCESS_COARSE_LOCATION', 'ACCESS_FINE_LOCATION', 'READ_CONTACTS', 'WRITE_CONTACTS', 'REQUEST_INSTALL_PACKAGES',
]
const uses = (name, more = '') => `<uses-permission android:name="android.permission.${name}"${more} />`

/** Removes a permission that the plugin for notifications adds. Only apps that schedule notifications need it. */
const noAlarms = uses('SCHEDULE_EXACT_ALARM', ' tools:node="remove"')

/** Permissions that the plugin for downloads needs before Android 11, even for the app's own cache. */
const oldStorage = ['READ', 'WRITE'].map(way => uses(`${way}_EXTERNAL_STORAGE`, ' android:maxSdkVersion="29"'))

const linkFilter = `<intent-filter>
                <action android:name="android.intent.action.VIEW" />
                <category android:name="android.intent.category.DEFAULT" />
                <category android:name="android.intent.category.BROWSABLE" />
                <data android:scheme="${SCHEME}" />
            </intent-filter>
        </activity>`

/**
 * Makes the window white. Behind Android's status bar and navigation bar, the user sees the window and not the web
 * view.
 */
const whiteTheme = `parent="Theme.AppCompat.Light.NoActionBar">
        <item name="android:windowBackground">@android:color/white</item>`

/**
 * Extends the window behind Android's status bar and navigation bar. Android 15 and later do this without this code.
 */
const edgeToEdge = `BridgeActivity {

    @Override
    protected void onCreate(android.os.Bundle savedInstanceState) {
        super.onCreate(savedInstanceState);
        androidx.activity.EdgeToEdge.enable(this);
    }
}`

const backSwipe = `var window: UIWindow?

    func sceneDidBecomeActive(_ scene: UIScene) {
        (window?.rootViewController as? CAPBridgeViewController)?.webView?.allowsBackForwardNavigationGestures = true
    }`

/**
 * The texts with which an iPhone explains why the app needs a permission. Android's texts for camera and photos aren't
 * used: they name features that the app doesn't have, and Apple would refuse the app.
 */
function infoEntries(explanations) {
  const why = name => explanations[`android.permission.${name}`].text
  const texts = {
    UIUserInterfaceStyle: 'Light',
    NSCameraUsageDescription: '用于扫描登录码和邀请码、拍摄反馈意见的照片。',
    NSContactsUsageDescription: why('WRITE_CONTACTS'),
    NSPhotoLibraryUsageDescription: '用于上传反馈意见的照片。',
    NSPhotoLibraryAddUsageDescription: '用于保存图谱、海报、二维码等图片。',
    NSLocationWhenInUseUsageDescription: why('ACCESS_FINE_LOCATION'),
    NSLocationAlwaysAndWhenInUseUsageDescription: why('ACCESS_FINE_LOCATION'),
    NSUserTrackingUsageDescription: /^.*?。/.exec(why('READ_PHONE_STATE'))[0],
  }
  return [
    ...Object.entries(texts).flatMap(([key, text]) => [`<key>${key}</key>`, `<string>${text}</string>`]),
    '<key>CFBundleURLTypes</key>',
    `<array><dict><key>CFBundleURLSchemes</key><array><string>${SCHEME}</string></array></dict></array>`,
  ].join('\n\t')
}

/**
 * The edits to the Android and iOS projects that Capacitor generates, each as [file, old text, new text]. The build
 * number of version 1.2.3 is 10203.
 */
export function editsFor(version, appId, explanations) {
  const build = version.split('.').reduce((sum, part) => sum * 100 + parseInt(part), 0)
  const activity = `android/app/src/main/java/${appId.replaceAll('.', '/')}/MainActivity.java`
  // prettier-ignore
  return [
    ['android/app/build.gradle', 'versionCode 1\n', `versionCode ${build}\n`],
    ['android/app/build.gradle', 'versionName "1.0"', `versionName "${version}"`],
    [activity, 'BridgeActivity {}', edgeToEdge],
    [manifest, '<manifest ', '<manifest xmlns:tools="http://schemas.android.com/tools" '],
    [manifest, 'android:allowBackup="true"', 'android:allowBackup="false"'],
    [manifest, 'android:launchMode=', 'android:screenOrientation="portrait"\n            android:windowSoftInputMode="adjustResize"\n            android:launchMode='],
    [manifest, '</activity>', `    ${linkFilter}`],
    [manifest, uses('INTERNET'), [...permissions.map(name => uses(name)), ...oldStorage, noAlarms].join('\n    ')],
    [`${values}/styles.xml`, 'parent="Theme.AppCompat.DayNight.NoActionBar">', whiteTheme],
    [`${values}/ic_launcher_background.xml`, '#FFFFFF', '#1778FF'],
    [project, 'TARGETED_DEVICE_FAMILY = "1,2"', 'TARGETED_DEVICE_FAMILY = 1'],
    [project, 'MARKETING_VERSION = 1.0;', `MARKETING_VERSION = ${version};`],
    [project, 'CURRENT_PROJECT_VERSION = 1;', `CURRENT_PROJECT_VERSION = ${build};`],
    [project, 'CODE_SIGN_STYLE =', 'CODE_SIGN_ENTITLEMENTS = App/App.entitlements;\n\t\t\t\tCODE_SIGN_STYLE ='],
    [info, '<string>en</string>', '<string>zh_CN</string>'],
    [info, '<key>LSRequiresIPhoneOS</key>', `${infoEntries(explanations)}\n\t<key>LSRequiresIPhoneOS</key>`],
    ['ios/App/App/SceneDelegate.swift', 'var window: UIWindow?', backSwipe],
  ]
}

export const entitlements = `<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
<plist version="1.0">
<dict>
	<key>com.apple.developer.applesignin</key>
	<array><string>Default</string></array>
</dict>
</plist>
`

/**
 * Makes the changes. Throws if an old text isn't found, so that a new version of the templates can't drop a change
 * unnoticed.
 */
export function applyEdits(folder, edits) {
  for (const [file, old, text] of edits) {
    const content = readFileSync(`${folder}/${file}`, 'utf8')
    if (!content.includes(old)) throw new Error(`${file} no longer holds: ${old}`)
    writeFileSync(`${folder}/${file}`, content.split(old).join(text))
  }
}
