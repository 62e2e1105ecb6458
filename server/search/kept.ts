/** Caches the results of the last few searches, so that the next page of a list needs no new search. */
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
