import { service, serviceCatalogue, type ServiceEntry } from '@/config/services'

/** A found service, with the name of the group that it belongs to. */
type FoundService = ServiceEntry & { substext: string }

/** The services "最近使用", which are the same for all users. */
const recent = [
  service('高级搜索', 'gjsss', 'pagesFilter/filter/filter'),
  service('查商标', 'csbs'),
  service('信用大数据', 'xydsj', 'pagesJudicial/creditDigData/index'),
  service('查老赖', 'cll'),
  service('发票抬头', 'fptt'),
]

/**
 * The groups that have other services in this search than in the catalogue. Each function gets a group's services from
 * the catalogue, and returns those for the search.
 */
const changed: Record<string, (children: ServiceEntry[]) => ServiceEntry[]> = {
  场景应用: children => [
    ...children.map(entry => (entry.subtitle === '政策查查' ? { ...entry, url: '' } : entry)),
    service('查老赖', 'cll'),
  ],
  信用大数据: children => children.slice(0, 2),
}
const labels: Record<string, string> = { 便民服务: '发票抬头' }

const table: FoundService[] = [{ title: '最近使用', children: recent }, ...serviceCatalogue].flatMap(
  ({ title, children }) =>
    (changed[title]?.(children) ?? children).map(entry => ({ ...entry, substext: labels[title] ?? title })),
)

/** The services whose name contains `word`. A service that is in two groups is found twice. */
export const findServices = (word: string) => (word ? table.filter(({ subtitle }) => subtitle.includes(word)) : [])
