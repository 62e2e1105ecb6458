import { daysAgo, pastTime, timeAgo } from '../dates.ts'
import { Dice, once } from '../dice.ts'
import { personName } from '../names.ts'

export interface Invitation {
  registerPhoneNumber: string
  createAt: string
  /** Null if the invited user has never signed in again. */
  latelyLoginTime: string | null
}

export interface Member {
  phoneNumber: string
  userName: string
  /** A path on the server that has the users' pictures. Empty if the user has no picture. */
  photoUrl: string
  joinDate: string
}

export interface Organisation {
  id: string
  groupName: string
  businessCode: string
  /** The administrator's telephone number. */
  manager: string
  /** The members that the organisation has when the server starts. */
  founders: Member[]
}

const sampleNumber = '13800000001'
/** The app looks up an organisation by its enterprise code. For this code, the answer takes three seconds. */
export const slowCode = 'SLOW3'

export function inviteCodeOf(phoneNumber: string) {
  const dice = new Dice(`invitation code ${phoneNumber}`)
  return Array.from({ length: 16 }, () => dice.pick([...'ABCDEFGHJKLMNPQRSTUVWXYZ23456789'])).join('')
}

function foundersOf(id: string, count: number) {
  return Array.from({ length: count }, (_, index): Member => {
    const dice = new Dice(`member of ${id}`, index)
    const userName = personName(dice)
    const photo = index === 5 ? 'missing/photo' : `logo/${encodeURIComponent(userName)}`
    return {
      phoneNumber: `166${id}${index + 10}${dice.digits(3)}`,
      userName,
      photoUrl: index % 3 === 2 ? photo : '',
      joinDate: timeAgo(70 + index * 3, dice.whole(480, 1200)),
    }
  })
}

const sampleMember = { phoneNumber: sampleNumber, userName: '林知远', photoUrl: '', joinDate: timeAgo(80, 0) }

// prettier-ignore
export const organisations = once((): Organisation[] => [
  { id: '801', groupName: '杭州知远商贸华东区域推广中心', businessCode: 'ZY8K2', manager: sampleNumber, founders: [sampleMember, ...foundersOf('801', 29)] },
  { id: '802', groupName: 'HUAXI商会', businessCode: 'HX6M9', manager: sampleNumber, founders: foundersOf('802', 6) },
  { id: '803', groupName: '知远新人营', businessCode: 'XR3T7', manager: sampleNumber, founders: [] },
  { id: '804', groupName: '慢慢商会', businessCode: slowCode, manager: '', founders: foundersOf('804', 2) },
])

const timeOn = (days: number, dice: Dice) => pastTime(days, dice.whole(0, 1439))

function invitationsFrom(phoneNumber: string) {
  const dice = new Dice(`invitations ${phoneNumber}`)
  const [all, today] = phoneNumber === sampleNumber ? [20, 3] : [dice.whole(0, 9), dice.whole(0, 1)]
  return Array.from({ length: all }, (_, index): Invitation => {
    const createAt = timeOn(Math.max(0, index - today + 1) * 3, dice)
    const signedIn = createAt < daysAgo(0) ? timeOn(dice.whole(0, 2), dice) : createAt
    return {
      registerPhoneNumber: `1${dice.pick([35, 50, 77, 86])}${dice.digits(8)}`,
      createAt,
      latelyLoginTime: index === 4 ? null : signedIn,
    }
  })
}

/** The invitations that exist when the server starts, by the sender's telephone number. */
export const firstInvitations = once(
  () =>
    new Map(
      organisations()
        .flatMap(({ founders }) => founders)
        .map(({ phoneNumber }) => [phoneNumber, invitationsFrom(phoneNumber)]),
    ),
)
