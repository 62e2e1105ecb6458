/** Fields of an answer by the server's own names, misspellings included. Each may be missing. */
export type Fields<Name extends string, Content = string> = { [Field in Name]?: Content | null }
