import { send } from './request'
import { showToast } from '@/kit/dialogs'
import { readStorage } from '@/kit/storage'

/** Asks without a login token. Undefined when no answer came, which the user has been told. */
export async function askSignedOut (path: string, data: object, method: 'GET' | 'POST' = 'POST', headers: Record<string, string> = {}) {
  const reply = await send(path, data, method, { cid: readStorage<string>('Cid') ?? '', ...headers })
  if (!reply) showToast('请检查网络连接后重试')
  return reply
}
