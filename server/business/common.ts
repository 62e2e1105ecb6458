/**
 * Holds the path prefix and the row builder that several of the business answers share.
 */
export const info = '/vqr/manage/info'

/**
 * The row is spread last, so a field `id` in it would replace the outer one.
 */
export const withId = ({ id, row }: { id: string; row: object }) => ({ id, ...row })
