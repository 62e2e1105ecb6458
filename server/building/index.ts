export { buildingAnswers } from './building.ts'
