import { http } from '@/kit/http'

type Question = Parameters<typeof http>
const underWay = new Map<string, ReturnType<typeof http>>()

/** Sends a request while the page that needs its answer is still loading. */
export function askAhead(...question: Question) {
  const answer = http(...question)
  answer.catch(() => {}) // The page gets the error from `answerTo`.
  underWay.set(JSON.stringify(question), answer)
}

/** The answer to a request: that of `askAhead` if it has sent the same one, else a new one. Each is handed out once. */
export function answerTo(...question: Question) {
  const key = JSON.stringify(question)
  const answer = underWay.get(key)
  underWay.delete(key)
  return answer ?? http(...question)
}
