import { shell } from './platform'

/** The identity token of the user's Apple account. Rejects when the user cancels or the phone refuses. */
export const signInWithApple = async () =>
  shell ? (await shell).signInWithApple() : (await import('./standIn/apple')).chooseAccount()
