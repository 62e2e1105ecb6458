/** The number of results as the judicial and the credit search show it: more than 100,000 are "10万+". */
export const hitCount = (count?: number) => (Number(count) > 100_000 ? '10万+' : count)
