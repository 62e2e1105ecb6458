import { http } from '@/kit/http'

type Question = Parameters<typeof http>
const underWay = new Map<string, ReturnType<typeof http>>()

/** Sends a request while the page that needs its answer is still loading. */
export function askAhead(...question: Question) {
  const answer = http(...question)
  answer.catch(() => {}) // The page gets the error from `answerTo`.
  underWay.set(JSON.stringify(question), answer)
}

/**
 * The answer to a request. If `askAhead` has already sent the same request, that answer is used, but only once.
 * Otherwise the request is sent now.
 */
export function answerTo(...question: Question) {
  const key = JSON.stringify(question)
  const answer = underWay.get(key)
  underWay.delete(key)
  return answer ?? http(...question)
}
