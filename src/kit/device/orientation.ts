import { shell } from './platform'

type Lockable = ScreenOrientation & { lock?(to: string): Promise<void> }

/** Turns the screen. If a browser refuses, the screen stays the way the user holds the phone. */
export function lockOrientation(to: 'portrait' | 'landscape') {
  document.documentElement.classList.toggle('landscape', to === 'landscape')
  const orientation: Lockable | undefined = screen.orientation
  if (shell) void shell.then(phone => phone.lockOrientation(to))
  else orientation?.lock?.(`${to}-primary`).catch(() => {})
}
