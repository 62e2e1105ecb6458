import { AppConfiguration } from '@/config/app'
import { queryText } from './address'
import { isNative } from './device/platform'

interface HttpRequest {
  url: string
  method: string
  headers: Record<string, string>
  body?: string | FormData
}

const interceptors: ((request: HttpRequest) => void)[] = []

/** Calls `run` with each request before the request is sent, so that `run` can add headers. */
export const beforeRequest = (run: (request: HttpRequest) => void) => {
  interceptors.push(run)
}

let unanswered = 0
export const awaitsAnswer = () => unanswered > 0

const aborted = (signal: AbortSignal) =>
  new Promise<never>((_, reject) => signal.addEventListener('abort', () => reject(signal.reason)))

async function answerText({ url, ...init }: HttpRequest) {
  unanswered++
  try {
    const signal = AbortSignal.timeout(AppConfiguration.networkTimeout.request)
    const sent = fetch(url, { ...init, signal })
    // In the phone apps, Capacitor replaces `fetch`. Its POST requests ignore the signal.
    const answer = await (isNative ? Promise.race([sent, aborted(signal)]) : sent)
    return await answer.text()
  } finally {
    unanswered--
  }
}

/** Sends a request and gives the body of the answer, whatever the HTTP status is. Rejects when no answer comes. */
export async function http(
  url: string,
  data: object = {},
  method = 'GET',
  headers: Record<string, string> = {},
): Promise<unknown> {
  const isPost = method.toUpperCase() === 'POST'
  const pairs = isPost ? '' : queryText(data)
  const request: HttpRequest = {
    // The complete address, as it is sent: interceptors sign this address, and the server checks the signature.
    url: new URL(pairs ? `${url}${url.includes('?') ? '&' : '?'}${pairs}` : url, location.href).href,
    method: method.toUpperCase(),
    headers: { ...headers },
  }
  if (data instanceof FormData) {
    request.body = data // the browser adds Content-Type with the boundary
  } else if (isPost) {
    request.headers['Content-Type'] = 'application/json'
    request.body = JSON.stringify(data)
  }
  for (const run of interceptors) run(request)
  const text = await answerText(request)
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}
