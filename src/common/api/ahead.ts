import { http } from '@/kit/http'

type Question = Parameters<typeof http>
const underWay = new Map<string, ReturnType<typeof http>>()

/** Sends a question before the page that will ask it is there. */
export function askAhead(...question: Question) {
  const answer = http(...question)
  answer.catch(() => {}) // the page hears of it when it asks
  underWay.set(JSON.stringify(question), answer)
}

/** The answer that is already under way to the same question, else a new one. */
export function answerTo(...question: Question) {
  const key = JSON.stringify(question)
  const answer = underWay.get(key)
  underWay.delete(key)
  return answer ?? http(...question)
}
