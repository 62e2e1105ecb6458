export { nearbyAnswers } from './nearby.ts'
export { newlyAnswers } from './newly.ts'
