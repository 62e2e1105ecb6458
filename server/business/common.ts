export const info = '/vqr/manage/info'

/** Makes the row to send from a record whose `row` has all fields except the id. */
export const withId = ({ id, row }: { id: string; row: object }) => ({ id, ...row })
