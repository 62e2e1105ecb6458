import { service, serviceCatalogue, type ServiceEntry } from '@/config/services'

/** A service found, with the label of the group it was found in. */
type FoundService = ServiceEntry & { substext: string }

/** Stands above the catalogue's groups and is the same for everyone. */
const recent = [
  service('高级搜索', 'gjsss', 'pagesFilter/filter/filter'),
  service('查商标', 'csbs'),
  service('信用大数据', 'xydsj', 'pagesJudicial/creditDigData/index'),
  service('查老赖', 'cll'),
  service('发票抬头', 'fptt'),
]

/** Where the search knows other services than the catalogue. */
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

/** The services whose name holds `word` exactly as typed, one for each group they stand in. */
export const findServices = (word: string) => (word ? table.filter(({ subtitle }) => subtitle.includes(word)) : [])
