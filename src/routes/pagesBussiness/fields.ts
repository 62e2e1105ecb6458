/** A part of an answer whose fields are only shown. */
export type Fields = Record<string, string | null | undefined>
