import { onScopeDispose, shallowReactive } from 'vue'
import { loadAnewFor } from '@/common/api/networkPages'
import { onRetry } from '@/components/records/retry'
import type { Answered } from '@/components/records/useAnswer'
import { usePage } from '@/kit/pages'

/**
 * Computes the layout of a graph in a web worker, as this takes seconds for a big graph. Returns an object for the
 * `answer` prop of `AnswerFrame`. Its state is "empty" if there is no graph. The worker is terminated when the layout
 * is ready or the chart closes.
 */
export function useLayout<Result, Value>(workerUrl: string, graph: object | false, use: (result: Result) => Value) {
  const layout = shallowReactive({
    value: undefined as Value | undefined,
    state: 'empty' as Answered['state'],
    load,
    restart: load,
  })
  const page = usePage()
  let worker: Worker | undefined

  function end(state: Answered['state']) {
    worker?.terminate()
    layout.state = state
  }

  async function load() {
    const isRetry = layout.state === 'failed'
    layout.state = 'loading'
    worker = new Worker(workerUrl, { type: 'module' })
    worker.onmessage = ({ data }) => {
      layout.value = use(data)
      end('ready')
    }
    worker.onerror = () => {
      end('failed')
      // If a retry has failed too, a new release may have removed the worker's script from the server. `loadAnewFor`
      // checks this, and offers to restart the app. Without a new release, the user can just try again, as each new
      // worker fetches the script again.
      if (isRetry) void loadAnewFor(page, false)
    }
    worker.postMessage(graph)
  }

  onRetry(() => layout.state === 'failed' && load())
  onScopeDispose(() => worker?.terminate())
  if (graph) void load()
  return layout
}
