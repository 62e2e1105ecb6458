/** Removes the null entries from every list in an answer, in place. The API sends null for a missing row. */
export function withoutGaps<Data>(data: Data): Data {
  if (Array.isArray(data)) {
    for (let place = data.length; place--;) if (data[place] == null) data.splice(place, 1)
  }
  if (data && typeof data === 'object') Object.values(data).forEach(withoutGaps)
  return data
}
