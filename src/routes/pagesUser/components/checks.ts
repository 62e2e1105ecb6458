/**
 * The checks of a form, in their order. Each check has a function that returns true for a mistake, and a message for
 * the user.
 */
export type Checks<Form> = [isWrong: (form: Form) => unknown, message: string][]

export const firstFault = <Form>(checks: Checks<Form>, form: Form) => checks.find(([isWrong]) => isWrong(form))?.[1]

export const isBlank = (text: string) => !text.trim()
