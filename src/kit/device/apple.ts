import { isNative, shellService } from './platform'

interface AppleService {
  signIn(): Promise<{ identityToken: string }>
}

/** The identity token of the user's Apple account. Rejects when the user cancels or the phone refuses. */
export async function signInWithApple(): Promise<string> {
  if (!isNative) return (await import('./standIn/apple')).chooseAccount()
  const { service } = await shellService<AppleService>('AppleSignIn')
  return (await service.signIn()).identityToken
}
