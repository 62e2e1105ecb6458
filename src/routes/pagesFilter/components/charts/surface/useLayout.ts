import { onScopeDispose, shallowReactive } from 'vue'
import { loadAnewFor } from '@/common/api/networkPages'
import { onRetry } from '@/components/records/retry'
import type { Answered } from '@/components/records/useAnswer'
import { usePage } from '@/kit/pages'

/**
 * What a worker makes of a graph, for an `AnswerFrame`. Big layouts take seconds, in which the page goes on answering.
 * Without a graph it is empty. The worker ends with its work or with its chart.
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
      // Its code may have gone with an older release. It is fetched anew for every worker.
      if (isRetry) void loadAnewFor(page, false)
    }
    worker.postMessage(graph)
  }

  onRetry(() => layout.state === 'failed' && load())
  onScopeDispose(() => worker?.terminate())
  if (graph) void load()
  return layout
}
