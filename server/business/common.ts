export const info = '/vqr/manage/info'

/** Makes a row for an answer: the fields of `row`, and the id. */
export const withId = ({ id, row }: { id: string; row: object }) => ({ id, ...row })
