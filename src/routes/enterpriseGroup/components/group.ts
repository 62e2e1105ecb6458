import { enterpriseFrom, type RelatedCount } from '@/common/subject/enterprise'
import { $routes } from '@/common/taps/profiles'
import { useAnswer } from '@/components/records/useAnswer'
import { scanService } from '@/components/scan/service'
import type { Chip, Tone } from '@/components/tags/tones'

type Text = string | null
type Amount = number | string | null

export interface GroupRecord {
  groupId: string
  groupName?: Text
  mainEntName?: Text
  /** 1 a group, anything else a cluster. */
  groupType?: Amount
}

/** An enterprise in any of a group's lists. */
export interface GroupEnterprise {
  pid?: Text
  entName?: Text
  imgUrl?: Text
  industryFirstCode?: Text
  /** 2 when the legal representative is a natural person, who is then `relateEntStatInfo`. */
  isCompany?: number | null
  relateEntStatInfo?: RelatedCount | null
  /** In 10,000 yuan. */
  regCap?: Amount
  regCapCur?: Text
}

/** Here `isCompany` and `relateEntStatInfo` tell of the controller. */
export interface GroupMainCompany extends GroupEnterprise {
  memberEntCount?: Amount
  actualControllerPerson?: Text
}

const statusTones: Record<string, Tone | undefined> = { 吊销: 'risk', 注销: 'warn' }
/** The badge of a registration status that comes as a text. */
export const statusChip = (name?: string): Chip => ({ name, tone: statusTones[name ?? ''] ?? 'good' })

export const groupQuestion = (name: string, data: object) =>
  ({ path: `/vqr/api/v1/group/${name}`, data, method: 'POST' }) as const

/** Menus and folded-out rows show one page of this length. */
export const onePage = { pageCurrent: 1, pageSize: 30 }

/** The group that an enterprise belongs to. */
export const useGroupRecord = (pid?: string) =>
  useAnswer<GroupRecord>(pid && groupQuestion('getGroupStatistic', { pid }), {
    pick: group => (group.groupId ? group : undefined),
  })

export const useMainCompany = (groupId?: string) =>
  useAnswer<GroupMainCompany>(groupId && groupQuestion('selectMainCompanyBaseInfo', { groupId }))

/** No request takes a group: the risks are those of the enterprise through which it was reached. */
export const riskCounts = (pid?: string) => pid && { path: `${scanService}/getRiskNumInfo`, data: { pid } }

/** The first four tabs of the group's scan, with their numbers in that answer. */
export const groupAspects = [
  { name: '成员风险', field: 'oneSelfRisk' },
  { name: '提示信息', field: 'tipsRisk' },
  { name: '历史风险', field: 'historyRisk' },
  { name: '敏感舆情', field: 'newsRisk' },
] as const

export const displayName = ({ groupName, mainEntName }: GroupRecord) => groupName || mainEntName || ''

/** The enterprise through which a group was reached, under the group's name and logo. */
export const groupContext = (pid: string, group: GroupRecord, main: GroupMainCompany = {}) => ({
  ...enterpriseFrom({ pid, entName: displayName(group), logo: main.imgUrl, industryFirstCode: main.industryFirstCode }),
  groupId: group.groupId,
})

export type GroupContext = ReturnType<typeof groupContext>

/** What a `SubjectLine` shows of an enterprise. */
export const subjectOf = ({ pid, entName, imgUrl, industryFirstCode }: GroupEnterprise) => ({
  pid,
  name: entName,
  logo: imgUrl,
  code: industryFirstCode,
})

/** Opens the person of a row; nothing where that is no person, or one without an id. */
export function personLink({ isCompany, relateEntStatInfo }: GroupEnterprise) {
  const personId = Number(isCompany) === 2 && relateEntStatInfo?.personId
  return personId ? () => $routes.toPersonDetail(personId) : undefined
}
