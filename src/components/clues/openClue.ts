import { enterpriseFrom, writeEnterprise } from '@/common/subject/enterprise'
import { openCase, openRecord } from '@/components/risks/open'
import type { RecordKind } from '@/config/recordKinds'
import { navigateTo, pageUrl, type Route } from '@/kit/pages'
import type { PropertyClueRecord } from './clue'

type Jump = NonNullable<PropertyClueRecord['jumpParams']>

interface Target {
  /** Without it the page would have nothing to show. */
  needs?: keyof Jump
  open(jump: Jump, clue: PropertyClueRecord, personId?: string): unknown
}

const page = (route: Route, sends: (keyof Jump)[]): Target => ({
  needs: sends[0],
  open: jump => navigateTo(pageUrl(route, Object.fromEntries(sends.map(name => [name, jump[name]])))),
})

/** A person's list holds the records of related enterprises too. */
const isOfPerson = ({ jumpParams, relevanceObject }: PropertyClueRecord, personId?: string) =>
  Boolean(personId) && (jumpParams?.pid === personId || !jumpParams?.pid || jumpParams.pid !== relevanceObject?.entPid)

const record = (kind: RecordKind): Target => ({
  needs: 'id',
  open: ({ id, pid }, clue, personId) => openRecord(kind, { id, pid, person: isOfPerson(clue, personId) }),
})

/** Its page asks with the enterprise in the store. */
const tender: Target = {
  needs: 'projectId',
  open({ id, projectId, pid }, { relevanceObject }) {
    writeEnterprise(enterpriseFrom({ ...relevanceObject, pid: relevanceObject?.entPid || pid }))
    return navigateTo(pageUrl('pagesBussiness/tenderBidd/tenderBidd', { id, projectId }))
  },
}

// prettier-ignore
const table: [codes: number[], target: Target][] = [
  [[100101], page('pagesBussiness/bondInfo/bondInfo', ['id', 'pid'])],
  [[100103, 120101], page('pagesDevelop/business/detail', ['projectId', 'pid'])],
  [[100301, 110301], tender],
  [[100501, 110501], page('pagesBussiness/administratelicense/administratelicense', ['id'])],
  [[100502], page('pagesBussiness/telLicense/telLicense', ['certNo', 'pid'])],
  [[120501], page('pagesIntelle/appbrand/detail', ['id'])],
  [[120502], page('pagesIntelle/patentdetail/detail', ['id'])],
  [[120505], page('pagesBussiness/qualificateCertificate/qualificateCertificate', ['id'])],
  [[100203, 100206, 120202], record('equityfreeze')],
  [[100204, 120203, 120204, 120205], record('equityPledge')],
  [[100401], record('judicialAuction')],
  [[110401, 120402], record('dishonestExecutor')],
  [[110402], record('restrictHighconsumption')],
  [[110403], record('administrativePenalty')],
  [[110404, 120404], record('executor')],
  [[110405], record('taxArrears')],
  [[120301, 120403], { needs: 'associatedNo', open: ({ associatedNo, pid }) => openCase(associatedNo, pid) }],
  [[100205, 120201], { open: (_, key) => navigateTo(pageUrl('pagesClues/shareholderChange/shareholderChange', { key })) }],
  [[120401], { open: ({ pid }, key) => navigateTo(pageUrl('pagesClues/businessStatusChange/businessStatusChange', { pid, key })) }],
]

function targetOf({ clueType, jumpParams }: PropertyClueRecord) {
  const [, target] = table.find(([codes]) => codes.includes(Number(clueType))) ?? []
  return target?.needs && (jumpParams?.[target.needs] ?? '') === '' ? undefined : target
}

export const hasPage = (clue: PropertyClueRecord) => Boolean(targetOf(clue))

/** Opens the record behind a clue, if it has a page. `personId` is the subject of a person's list. */
export function openClue(clue: PropertyClueRecord, personId?: string) {
  targetOf(clue)?.open(clue.jumpParams ?? {}, clue, personId)
}
