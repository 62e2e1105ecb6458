export { hubAnswers } from './hub.ts'
export { investmentAnswers } from './investments.ts'
export { memberAnswers } from './members.ts'
export { personAnswers } from './persons.ts'
