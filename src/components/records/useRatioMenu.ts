import { reactive } from 'vue'
import { showToast } from '@/kit/dialogs'

/** A range of shareholding in percent. `from` is included, `to` is not. */
interface RatioPreset {
  label: string
  value: number
  from: string
  to: string
}

const whole = '100.000001'

export const ratioPresets: readonly RatioPreset[] = [
  { label: '不限', value: 0, from: '', to: '' },
  { label: '100%', value: 1, from: '100', to: whole },
  { label: '66.66%以上', value: 2, from: '66.66', to: whole },
  { label: '50%以上', value: 3, from: '50', to: whole },
  { label: '33.33%以上', value: 4, from: '33.33', to: whole },
  { label: '25%以上', value: 5, from: '25', to: whole },
  { label: '5%以上', value: 6, from: '5', to: whole },
  { label: '不到5%', value: 7, from: '0', to: '5' },
]

const numberOf = (text: string) => (/^[\d.]+$/.test(text) ? Number(text) : NaN)

/** The server excludes the upper bound, so a typed upper bound is raised a little: 50 becomes 50.00001. */
function raised(text: string) {
  const [integer, decimals = ''] = text.split('.')
  return decimals.length < 5 ? `${integer}.${decimals.padEnd(4, '0')}1` : text
}

/** A menu for a range of shareholding. The user picks a preset range or types a range. Drawn by `RatioMenu`. */
export function useRatioMenu() {
  const start = { title: '持股比例', preset: 0, from: '', to: '', low: '', high: '' }
  const menu = reactive({ ...start, choose, apply, reset })

  function choose(value: number) {
    const { label, from, to } = ratioPresets[value]
    Object.assign(menu, { ...start, preset: value, title: value ? label : start.title, from, to })
  }

  /** Filters by the range that the user has typed. If it is invalid, a toast says why, and the result is false. */
  function apply() {
    const { low, high } = menu
    if (!low || !high) {
      showToast('请输入范围')
      return false
    }
    const [from, to] = [low, high].map(numberOf)
    if (!(from >= 0 && from <= to && to <= 100)) {
      showToast('请输入正确的持股比例')
      return false
    }
    Object.assign(menu, { preset: 0, title: `${low}% 至 ${high}%`, from: low, to: raised(high) })
    return true
  }

  function reset() {
    Object.assign(menu, start)
  }

  return menu
}

export type RatioMenu = ReturnType<typeof useRatioMenu>
