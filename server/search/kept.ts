/** Keeps what was worked out for the last few questions, so that a further page doesn't search again. */
export function keptLately<Question extends unknown[], Hits>(work: (...question: Question) => Hits, most = 8) {
  const kept = new Map<string, Hits>()
  return (...question: Question) => {
    const key = JSON.stringify(question)
    const hits = kept.get(key) ?? work(...question)
    kept.delete(key)
    kept.set(key, hits)
    if (kept.size > most) kept.delete(kept.keys().next().value!)
    return hits
  }
}
