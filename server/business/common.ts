export const info = '/vqr/manage/info'

/** What is sent of a record that keeps its row ready. */
export const withId = ({ id, row }: { id: string; row: object }) => ({ id, ...row })
