/** What is wrong with a form, as tests in their order, each with what the user is told. */
export type Checks<Form> = [isWrong: (form: Form) => unknown, message: string][]

/** The message of the first test that finds a fault. */
export const firstFault = <Form>(checks: Checks<Form>, form: Form) => checks.find(([isWrong]) => isWrong(form))?.[1]

export const isBlank = (text: string) => !text.trim()
