import { removeEm } from '@/common/text/values'
import { showToast } from '@/kit/dialogs'

/** A count on the map: 12345 reads 1.2万. */
export const formatNumber = (count: number) => (count < 10_000 ? String(count) : `${(count / 10_000).toFixed(1)}万`)

/** The text above the pin on the map. It is empty while the number of enterprises isn't known. */
export function markerText(radius: string, total?: number) {
  if (total === undefined) return ''
  return total ? `附近${radius}找到 ${formatNumber(total)} 家企业` : `附近${radius}暂无企业`
}

export const distanceText = (km: number) => (km < 1 ? `${(km * 1000).toFixed(1)}m` : `${km.toFixed(1)}km`)

/** Whether a word is too short to search for. If it is, a toast says so. */
export function isTooShort(word: string) {
  if (word.length < 2) showToast(word ? '请至少输入2个字' : '请输入关键词', { duration: 2000 })
  return word.length < 2
}

/** Marks `word` in a name with "<em>". Marks that the server has set are removed. */
export function markWord(name: string, word: string) {
  const plain = removeEm(name)
  return word ? plain.replaceAll(word, '<em>$&</em>') : plain
}
