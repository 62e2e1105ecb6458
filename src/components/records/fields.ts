/** Fields of a server's answer. Their names are the server's own, misspellings included. Each field may be missing. */
export type Fields<Name extends string, Content = string> = { [Field in Name]?: Content | null }
