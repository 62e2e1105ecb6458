/*
 * Holds the state behind the list of a group's members: keyword, five filter menus, capital bounds
 * and order. `filters` gathers the current choices, and both the list's request and the menus'
 * count requests are built from it, so the counts follow the same filters as the list. On creation
 * the list is started first, then the counts are requested if there is a group.
 */
import { computed, reactive, ref, shallowRef } from 'vue'
import { unsorted, type Question } from '@/components/records/question'
import { useFacetMenu } from '@/components/records/useFacetMenu'
import { usePagedList } from '@/components/records/usePagedList'
import { useRegionMenu } from '@/components/records/useRegionMenu'
import type { StatisticBucket } from '@/filter/options'
import { capitalFields, type Bounds } from './capital'
import { groupQuestion, onePage } from './group'
import type { GroupMember } from './MemberCard.vue'

export interface GroupMemberItem extends GroupMember {
  entStatus?: number | null
  entStatusDesc?: string | null
  tagList?: { name?: string | null; type?: number | null }[] | null
  controlPersonPercent?: number | string | null
}

// prettier-ignore
export const orders = [
  { label: '默认排序', sortField: '', sort: '' },
  { label: '按注册资本从大到小排序', sortField: 'regCap', sort: 'DESC' },
  { label: '按注册资本从小到大排序', sortField: 'regCap', sort: 'ASC' },
  { label: '按成立日期从早到晚排序', sortField: 'esDate', sort: 'ASC' },
  { label: '按成立日期从晚到早排序', sortField: 'esDate', sort: 'DESC' },
].map((order, value) => ({ ...order, value }))

/**
 * A name of more than four characters is cut to its first five, with dots after them. A short or
 * missing name gives an empty object.
 */
const cutTitle = ({ statisticName: name }: StatisticBucket) =>
  name?.length > 4 ? { title: `${name.slice(0, 5)}...` } : {}
const inPanel = {
  waits: true,
  // Drops options whose name is empty or missing.
  pick: (buckets: StatisticBucket[]) => buckets.filter(({ statisticName }) => statisticName),
}

/** The list of a group's members with its keyword, filters and order. A menu loads its counts again when it opens. */
export function useMembers(groupId?: string) {
  // Returns a function, so that the filters are read when the counts are requested. Calling
  // `filters` right here would fail, because it reads menus that are only declared below.
  const counts = (selectType: number) => (): Question =>
    groupQuestion('getMemberStat', { ...filters(), ...onePage, selectType })

  const keyword = ref('')
  const industry = useFacetMenu('行业筛选', counts(5), { shape: cutTitle })
  const region = useRegionMenu(counts(1), '地区筛选')
  const capital = useFacetMenu('注册资本', counts(2), inPanel)
  const type = useFacetMenu('企业类型', counts(3), inPanel)
  const status = useFacetMenu('企业状态', counts(4), inPanel)
  const further = [capital, type, status]
  const bounds = shallowRef<Bounds>({ min: '', max: '' })
  // An index into `orders`, where each entry's `value` equals its position.
  const order = ref(0)

  // Used for the requests and for `filtersFurther`. A field without a choice must be '' here:
  // undefined would count as an active filter.
  const furtherFields = () => ({
    ...capitalFields(capital.code, bounds.value),
    entType: type.code,
    entStatus: status.code,
  })

  function filters() {
    const { provinceCode, cityCode } = region.codes
    // Without a province, spreading the empty value adds no fields, so a city is never sent alone.
    const place = provinceCode && { provinceCode, cityCode }
    return { groupId, keyword: keyword.value, industryFirstCode: industry.code, ...place, ...furtherFields() }
  }

  const list = usePagedList<GroupMemberItem>(
    () => {
      // `sort` and `sortField` are spread after `unsorted`, so the chosen order wins. Without a
      // group, the question is falsy.
      const { sort, sortField } = orders[order.value]
      return groupId && groupQuestion('getMember', { ...filters(), ...unsorted, sort, sortField })
    },
    { end: 'pages' },
  )

  // The position is the menu's number for `recount`: 0 is industry, 1 is region, and 2 refreshes
  // the three further menus together.
  const recounts = [industry.refresh, region.refresh, () => further.forEach(menu => menu.refresh())]
  void list.restart()
  if (groupId) recounts.forEach(recount => recount())

  return reactive({
    list,
    keyword,
    industry,
    region,
    further,
    bounds,
    order,
    filtersFurther: computed(() => Object.values(furtherFields()).some(value => value !== '')),
    // A number without a menu does nothing.
    recount: (menu: number) => recounts[menu]?.(),
  })
}
