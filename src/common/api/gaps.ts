/** Removes the nulls from every list in an answer, in place: the API sends null for a row that it lacks. */
export function withoutGaps<Data>(data: Data): Data {
  if (Array.isArray(data)) {
    for (let place = data.length; place--;) if (data[place] == null) data.splice(place, 1)
  }
  if (data && typeof data === 'object') Object.values(data).forEach(withoutGaps)
  return data
}
