// The plugins and methods that the phone apps announce to their web view. They are read from the generated projects and
// the native sources.
import { readdirSync, readFileSync } from 'node:fs'
import { basename, join, resolve } from 'node:path'

export type Platform = 'android' | 'ios'

/**
 * A method without "rtype" returns nothing to the page.
 */
export interface PluginHeader {
  name: string
  methods: { name: string; rtype?: string }[]
}

const read = (path: string) => readFileSync(path, 'utf8')
const filesIn = (folder: string) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' }).map(name => join(folder, name))
/**
 * Brings the notations of both platforms to one form: "CALLBACK" becomes "callback", while "NONE"
 * or "none" leaves the type undefined. A missing type counts as a promise.
 */
const method = (name: string, type = 'promise') => ({
  name,
  rtype: /none/i.test(type) ? undefined : type.toLowerCase(),
})

const androidCore = 'node_modules/@capacitor/android/capacitor/src/main/java/com/getcapacitor'

/** The script by which Android's app asks a page whether it wants to be drawn behind the system's bars. */
export const wantsBars = `void 0;${/viewportMetaJSFunction = """([^]*?)"""/.exec(read(`${androidCore}/plugin/SystemBars.java`))![1]}`

const androidMethods = (source: string) =>
  Array.from(source.matchAll(/^\s*@PluginMethod(?:\(.*RETURN_(\w+)\))?[^]*?(?:void|fun) (\w+)\(/gm), ([, type, name]) =>
    method(name, type),
  )

function androidPlugins(folder: string): PluginHeader[] {
  const listed: { pkg: string; classpath: string }[] = JSON.parse(
    read(`${folder}/android/app/src/main/assets/capacitor.plugins.json`),
  )
  // Looks for the source file named after the last part of the class path:
  // "com.sample.CameraPlugin" is found in CameraPlugin.java or CameraPlugin.kt. If there is none,
  // reading it below throws an error.
  const classes = listed.map(({ pkg, classpath }) =>
    filesIn(`node_modules/${pkg}/android/src/main`).find(
      path => basename(path).split('.')[0] === classpath.split('.').at(-1),
    )!,
  )
  const inherited = androidMethods(read(`${androidCore}/Plugin.java`))
  // CapacitorHttp belongs to the core, so its path is added to those of the listed packages. A
  // class whose annotation has no name goes by its file name.
  return [`${androidCore}/plugin/CapacitorHttp.java`, ...classes].map(path => ({
    name: /@CapacitorPlugin\(\s*name = "(\w+)"/.exec(read(path))?.[1] ?? basename(path).split('.')[0],
    methods: [...androidMethods(read(path)), ...inherited],
  }))
}

/** The folders of the packages from which Xcode builds the plugins. */
export function swiftPackages(folder: string) {
  // The paths in Package.swift are relative to its own folder, so they are resolved from there.
  const list = `${folder}/ios/App/CapApp-SPM`
  return Array.from(read(`${list}/Package.swift`).matchAll(/, path: "(.+)"/g), ([, path]) => resolve(list, path))
}

function iosPlugins(folder: string): PluginHeader[] {
  // Methods that each plugin has besides its own. A type of nil leaves the group unmatched, which
  // turns into "none".
  const inherited = Array.from(
    read('node_modules/@capacitor/ios/Capacitor/Capacitor/JSExport.swift').matchAll(
      /PluginHeaderMethod\(name: "(\w+)", rtype: (?:nil|"(\w+)")/g,
    ),
    ([, name, type = 'none']) => method(name, type),
  )
  return ['node_modules/@capacitor/ios/Capacitor/Capacitor/Plugins', ...swiftPackages(folder)]
    .flatMap(filesIn)
    .filter(path => /\.(swift|m)$/.test(path) && !/[\\/]Tests[\\/]/.test(path))
    .map(read)
    .flatMap(source => {
      // The name stands either in a Swift property or in an Objective-C macro. Sources with
      // neither declare no plugin and drop out through the empty array.
      const name = /(?:let jsName.*= |^CAP_PLUGIN\(\w+, )"(\w+)"/m.exec(source)?.[1]
      const own = source.matchAll(
        /(?:name: "|#selector\(|CAP_PLUGIN_METHOD\()(\w+)[")]?, (?:returnType: )?(?:CAPPluginReturn|\.)(\w+)/g,
      )
      return name ? { name, methods: [...Array.from(own, ([, name, type]) => method(name, type)), ...inherited] } : []
    })
}

export const pluginsOf = (platform: Platform, folder: string) =>
  platform === 'android' ? androidPlugins(folder) : iosPlugins(folder)

export const bridgeOf = (platform: Platform) =>
  read(
    platform === 'android'
      ? 'node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js'
      : 'node_modules/@capacitor/ios/Capacitor/Capacitor/assets/native-bridge.js',
  )

export const configOf = (platform: Platform, folder: string) =>
  JSON.parse(
    read(`${folder}/${platform === 'android' ? 'android/app/src/main/assets' : 'ios/App/App'}/capacitor.config.json`),
  )
