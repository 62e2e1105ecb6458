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

/** For `useAnswer`; the answer is empty while the user has no card. */
export const cardQuestion = { path: '/sso/api/userCenter/gePersonalCardInfo' }

/** The fields that are not sent keep their values. */
export const saveCard = (fields: PersonalCardInfo) => ask('/sso/api/userCenter/addPersonalCardInfo', fields, 'POST')

/** In the order of their codes, which begin at "1". */
export const duties = ['董事长', '总经理', '销售总监', '销售经理', '客户经理', '投资人', '其他']

/** A card's `office` is a duty's code or its label; anything else has no label. */
export const dutyLabel = (office?: string | null) =>
  duties.find((label, place) => office === label || String(office) === String(place + 1))
