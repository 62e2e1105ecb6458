import { onScopeDispose, shallowReactive } from 'vue'
import { loadAnewFor } from '@/common/api/networkPages'
import { onRetry } from '@/components/records/retry'
import type { Answered } from '@/components/records/useAnswer'
import { usePage } from '@/kit/pages'

/**
 * Lays a graph out in a worker, as this takes seconds for a big graph. Returns an answer for `AnswerFrame`. Without a
 * graph, its state is "empty". The worker is terminated when the layout is ready or the chart closes.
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
      // A new release may have removed the worker's script: then the app has to restart. Otherwise another retry is
      // enough, as each new worker fetches the script again.
      if (isRetry) void loadAnewFor(page, false)
    }
    worker.postMessage(graph)
  }

  onRetry(() => layout.state === 'failed' && load())
  onScopeDispose(() => worker?.terminate())
  if (graph) void load()
  return layout
}
