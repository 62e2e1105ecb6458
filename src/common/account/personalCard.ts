import { ask } from '@/common/api/request'

/** The user's own business card. A field is missing until it has been saved. */
export type PersonalCardInfo = Partial<
  Record<
    | 'realName'
    | 'companyName'
    | 'companyKeyno'
    | 'office'
    | 'department'
    | 'industry'
    | 'cardPhone'
    | 'cardEmail'
    | 'address',
    string | null
  >
>

/**
 * The request for the user's card, in the form that `useAnswer` takes. The answer is empty while the user has no card.
 */
export const cardQuestion = { path: '/sso/api/userCenter/gePersonalCardInfo' }

/** Saves fields of the user's card. Fields that are not sent keep their values. */
export const saveCard = (fields: PersonalCardInfo) => ask('/sso/api/userCenter/addPersonalCardInfo', fields, 'POST')

/** The job titles to choose from. The code of a job title is its place in this list, counted from 1. */
export const duties = ['董事长', '总经理', '销售总监', '销售经理', '客户经理', '投资人', '其他']

/**
 * The job title in a card's `office` field, which holds either the title or its code. Undefined for any other value.
 */
export const dutyLabel = (office?: string | null) =>
  duties.find((label, index) => office === label || String(office) === String(index + 1))
