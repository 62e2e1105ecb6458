export { categoryAnswers } from './categories.ts'
export { contactAnswers } from './contacts.ts'
export { enterpriseAnswers } from './enterprise.ts'
