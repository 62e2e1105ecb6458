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
  /** 1 for a group ("集团"), any other number for a cluster ("族群"). */
  groupType?: Amount
}

/** An enterprise in any of a group's lists. */
export interface GroupEnterprise {
  pid?: Text
  entName?: Text
  imgUrl?: Text
  industryFirstCode?: Text
  /** 2 if the legal representative is a natural person. `relateEntStatInfo` then has the person's id. */
  isCompany?: number | null
  relateEntStatInfo?: RelatedCount | null
  /** In 10,000 yuan. */
  regCap?: Amount
  regCapCur?: Text
}

/** The main company of a group. Here `isCompany` and `relateEntStatInfo` are about the company's actual controller. */
export interface GroupMainCompany extends GroupEnterprise {
  memberEntCount?: Amount
  actualControllerPerson?: Text
}

const statusTones: Record<string, Tone | undefined> = { 吊销: 'risk', 注销: 'warn' }
/** The badge for an enterprise's status. `name` is the Chinese name of the status, such as "注销". */
export const statusChip = (name?: string): Chip => ({ name, tone: statusTones[name ?? ''] ?? 'good' })

export const groupQuestion = (name: string, data: object) =>
  ({ path: `/vqr/api/v1/group/${name}`, data, method: 'POST' }) as const

/** The paging fields of requests that need only one page, such as those for the options of a menu. */
export const onePage = { pageCurrent: 1, pageSize: 30 }

/** The group that an enterprise belongs to. */
export const useGroupRecord = (pid?: string) =>
  useAnswer<GroupRecord>(pid && groupQuestion('getGroupStatistic', { pid }), {
    pick: group => (group.groupId ? group : undefined),
  })

export const useMainCompany = (groupId?: string) =>
  useAnswer<GroupMainCompany>(groupId && groupQuestion('selectMainCompanyBaseInfo', { groupId }))

/**
 * The request for the numbers of risks. The server counts the risks of the enterprise `pid`, not those of its group.
 */
export const riskCounts = (pid?: string) => ({ path: `${scanService}/getRiskNumInfo`, data: { pid } })

/** The first four tabs of a group's risk scan. `field` is the key of a tab's count in the answer to `riskCounts`. */
export const groupAspects = [
  { name: '成员风险', field: 'oneSelfRisk' },
  { name: '提示信息', field: 'tipsRisk' },
  { name: '历史风险', field: 'historyRisk' },
  { name: '敏感舆情', field: 'newsRisk' },
] as const

export const displayName = ({ groupName, mainEntName }: GroupRecord) => groupName || mainEntName || ''

/**
 * The enterprise data to store for the pages that open from a group's page. The id is that of the enterprise whose
 * group was opened, but the name is that of the group, and the logo that of the group's main company.
 */
export const groupContext = (pid: string, group: GroupRecord, main: GroupMainCompany = {}) => ({
  ...enterpriseFrom({ pid, entName: displayName(group), logo: main.imgUrl, industryFirstCode: main.industryFirstCode }),
  groupId: group.groupId,
})

export type GroupContext = ReturnType<typeof groupContext>

/** The properties of a `SubjectLine` for an enterprise. */
export const subjectOf = ({ pid, entName, imgUrl, industryFirstCode }: GroupEnterprise) => ({
  pid,
  name: entName,
  logo: imgUrl,
  code: industryFirstCode,
})

/**
 * Returns a function that opens the profile of an enterprise's legal representative, or of a main company's actual
 * controller. Returns undefined if the representative or controller is an enterprise or has no id.
 */
export function personLink({ isCompany, relateEntStatInfo }: GroupEnterprise) {
  const personId = Number(isCompany) === 2 && relateEntStatInfo?.personId
  return personId ? () => $routes.toPersonDetail(personId) : undefined
}
