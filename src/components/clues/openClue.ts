import { enterpriseFrom, writeEnterprise } from '@/common/subject/enterprise'
import { openCase, openRecord } from '@/components/risks/open'
import type { RecordKind } from '@/config/recordKinds'
import { navigateTo, pageUrl, type Route } from '@/kit/pages'
import type { PropertyClueRecord } from './clue'

type Jump = NonNullable<PropertyClueRecord['jumpParams']>

interface Target {
  /** The page can't load without this field. If a clue lacks the field, a tap on the clue opens nothing. */
  needs?: keyof Jump
  open(jump: Jump, clue: PropertyClueRecord, personId?: string): unknown
}

const page = (route: Route, sends: (keyof Jump)[]): Target => ({
  needs: sends[0],
  open: jump => navigateTo(pageUrl(route, Object.fromEntries(sends.map(name => [name, jump[name]])))),
})

/**
 * Whether a clue's record is about the person. The list of a person's clues also has records of related enterprises.
 */
const isOfPerson = ({ jumpParams, relevanceObject }: PropertyClueRecord, personId?: string) =>
  Boolean(personId) && (jumpParams?.pid === personId || !jumpParams?.pid || jumpParams.pid !== relevanceObject?.entPid)

const record = (kind: RecordKind): Target => ({
  needs: 'id',
  open: ({ id, pid }, clue, personId) => openRecord(kind, { id, pid, person: isOfPerson(clue, personId) }),
})

/**
 * The page of a tender reads from the store which enterprise it is about. So `open` writes the enterprise into the
 * store first.
 */
const tender: Target = {
  needs: 'projectId',
  open({ id, projectId, pid }, { relevanceObject }) {
    writeEnterprise(enterpriseFrom({ ...relevanceObject, pid: relevanceObject?.entPid || pid }))
    return navigateTo(pageUrl('pagesBussiness/tenderBidd/tenderBidd', { id, projectId }))
  },
}

// prettier-ignore
const table: [codes: number[], target: Target][] = [
  [[100101], page('pagesBussiness/bondInfo/bondInfo', ['id', 'pid'])], // 发行债券
  [[100103, 120101], page('pagesDevelop/business/detail', ['projectId', 'pid'])], // 获得融资、融资未披露投资方
  [[100301, 110301], tender], // 项目中标、发布招标
  [[100501, 110501], page('pagesBussiness/administratelicense/administratelicense', ['id'])], // 取得行政许可、历史行政许可
  [[100502], page('pagesBussiness/telLicense/telLicense', ['certNo', 'pid'])], // 取得电信许可
  [[120501], page('pagesIntelle/appbrand/detail', ['id'])], // 申请商标
  [[120502], page('pagesIntelle/patentdetail/detail', ['id'])], // 申请专利
  [[120505], page('pagesBussiness/qualificateCertificate/qualificateCertificate', ['id'])], // 取得资质证书
  [[100203, 100206, 120202], record('equityfreeze')], // 持有股权解除冻结、本企业股权解除冻结、股权被冻结
  [[100204, 120203, 120204, 120205], record('equityPledge')], // 持有股权解除出质、持有股权出质、相关股权设立质权、相关股权注销质权
  [[100401], record('judicialAuction')], // 司法拍卖
  [[110401, 120402], record('dishonestExecutor')], // 列为失信被执行人、移出失信被执行人
  [[110402], record('restrictHighconsumption')], // 被限制高消费
  [[110403], record('administrativePenalty')], // 受到行政处罚
  [[110404, 120404], record('executor')], // 成为被执行人、执行案件结束
  [[110405], record('taxArrears')], // 欠缴税款
  [[120301, 120403], { needs: 'associatedNo', open: ({ associatedNo, pid }) => openCase(associatedNo, pid) }], // 作为原告起诉、作为被告应诉
  [[100205, 120201], { open: (_, key) => navigateTo(pageUrl('pagesClues/shareholderChange/shareholderChange', { key })) }], // 新增股东、股东退出
  [[120401], { open: ({ pid }, key) => navigateTo(pageUrl('pagesClues/businessStatusChange/businessStatusChange', { pid, key })) }], // 企业类型变更
]

function targetOf({ clueType, jumpParams }: PropertyClueRecord) {
  const [, target] = table.find(([codes]) => codes.includes(Number(clueType))) ?? []
  return target?.needs && (jumpParams?.[target.needs] ?? '') === '' ? undefined : target
}

export const hasPage = (clue: PropertyClueRecord) => Boolean(targetOf(clue))

/**
 * Opens the record of a clue, if there is a page for the record. `personId` is set if the clue is in the list of a
 * person's clues.
 */
export function openClue(clue: PropertyClueRecord, personId?: string) {
  targetOf(clue)?.open(clue.jumpParams ?? {}, clue, personId)
}
