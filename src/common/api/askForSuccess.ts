import { ask } from './request'

/**
 * Like `ask`, for services that can refuse a request with the success code "0000" and `success: false`. For such an
 * answer `ask` shows no message, so the caller has to show one.
 */
export const askForSuccess: typeof ask = async (...question) => {
  const answer = await ask(...question)
  return answer.ok && !answer.body.success ? { ok: false, code: '0000', body: answer.body } : answer
}
