import { readPerson, writePerson } from '@/common/subject/person'
import { pageCopy } from './pageCopy'

/** The person that the page was opened for. */
export const usePersonContext = pageCopy(readPerson, writePerson)
