export const info = '/vqr/manage/info'

/** What is sent of a record whose `row` already has the right fields. */
export const withId = ({ id, row }: { id: string; row: object }) => ({ id, ...row })
