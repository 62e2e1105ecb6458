/** Removes the null entries from every list in an answer, in place. The API sends null for a missing row. */
export function withoutGaps<Data>(data: Data): Data {
  if (Array.isArray(data)) {
    for (let index = data.length; index--;) if (data[index] == null) data.splice(index, 1)
  }
  if (data && typeof data === 'object') Object.values(data).forEach(withoutGaps)
  return data
}
