/** A number of hits as both data products tell it. */
export const hitCount = (count?: number) => (Number(count) > 100_000 ? '10万+' : count)
