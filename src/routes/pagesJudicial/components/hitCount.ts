/** A number of hits as both data searches tell it. */
export const hitCount = (count?: number) => (Number(count) > 100_000 ? '10万+' : count)
