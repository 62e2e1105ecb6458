/** The query parameters of a scanned text, not decoded. */
export function queryURLparams(text: string): Record<string, string | undefined> {
  const [, query = ''] = text.split('?')
  return Object.fromEntries(query.split('&').map(pair => pair.split('=')))
}

/** The invitation code of a scanned text, undefined when it holds none. */
export function scannedInviteCode(text: string) {
  const { inviteCode } = queryURLparams(text)
  return inviteCode?.length === 16 ? inviteCode : undefined
}

/** The code for a sign-in on the website: the text after the first "=". */
export const scannedSignInCode = (text: string) => text.split('=')[1] || undefined
