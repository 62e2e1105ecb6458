/*
 * Turns a person's id and details into the functions that taps in the profile run. Tabs with
 * records open through `openPersonDimension` with the shared `person`, while most other pages get
 * their fields in the address. The risk scan and the property clues have no person in their
 * address, so `writePerson` must run before the navigation.
 */
import { writePerson } from '@/common/subject/person'
import { openPersonDimension } from '@/components/dimensions/person'
import { findPersonDimension } from '@/config/personDimensions'
import { showToast } from '@/kit/dialogs'
import { navigateTo, pageUrl } from '@/kit/pages'
import type { PersonBaseInfo, PersonTag } from './records'

export const resumeTag: PersonTag = { name: '商业履历', type: 31 }

/** A tag of this type can name any kind of record. All other tags, except `resumeTag`, name a kind of risk record. */
const ANY_DIMENSION = 14

/** The functions that open pages from a person's profile. */
export function linksOf(personId: string, details: PersonBaseInfo) {
  // These values are taken once, when `linksOf` is called. By contrast, `details.totalNum` is read
  // at the tap.
  const { personName, imageUrl, industryFirstCode } = details
  const person = { personId, personName, imageUrl, code: industryFirstCode }

  const openCell = (pos: string, cell: Parameters<typeof openPersonDimension>[2]) =>
    openPersonDimension(person, pos, { ...cell, selIndex: 0 })

  const openResume = () =>
    navigateTo(pageUrl('pagesCheckPersonnel/resume/resume', { personId, personName, industryFirstCode }))

  function openTag({ type, id, name }: PersonTag) {
    if (Number(type) === resumeTag.type) return openResume()
    const hasTab = (group: string) => findPersonDimension(group, name!)?.sel !== undefined
    // A tag of type 14 opens the first of the three groups that has a tab for its name, so a name
    // known only in `history` opens there. Other tags go to `fengxian` without this check, so the
    // toast can appear only for type 14.
    const pos = Number(type) === ANY_DIMENSION ? ['fengxian', 'base', 'history'].find(hasTab) : 'fengxian'
    return pos ? openCell(pos, { id, name: name! }) : showToast('暂无相关信息')
  }

  function openScan(activeKey: number) {
    writePerson(person)
    void navigateTo(
      pageUrl('pagesCheckPersonnel/pagesRiskScan/scanInfo/scanInfo', { hasLvli: details.totalNum, activeKey }),
    )
  }

  function openClues() {
    writePerson(person)
    void navigateTo('/pagesCheckPersonnel/propertyClue/propertyClue')
  }

  return {
    openCell,
    openClues,
    openTag,
    openResume,
    openScan,
    openPartners: () => openPersonDimension(person, 'base', { id: 110, name: '合作伙伴' }),
    openEnterprises: () => openPersonDimension(person, 'base', { id: 104, name: '全部关联企业' }),
    openChart: (code: string) =>
      navigateTo(pageUrl('pagesFilter/charts/userCharts', { code, pid: details.personId, key: personName })),
    openDynamics: () =>
      navigateTo(
        pageUrl('pagesMonitore/monitoreList/monitoreDetail', {
          personId,
          personName,
          logo: imageUrl,
          FirstCode: industryFirstCode,
        }),
      ),
  }
}

export type PersonLinks = ReturnType<typeof linksOf>
