import type { PeriodRules } from '@/filter/periods'

export const WORKS = '2'

export const types = [
  { value: '', label: '不限' },
  { value: '1', label: '软件著作权' },
  { value: WORKS, label: '作品著作权' },
]

// prettier-ignore
export const workTypes = [
  '', '美术作品', '摄影作品', '类似制作电影方法创作作品', '文字作品', '杂技艺术作品', '录音作品', '音乐作品', '录像作品', '工程设计图、产品设计图作品',
  '电影作品', '图形作品', '地图、示意图作品', '口述作品', '模型作品', '戏剧作品', '建筑作品', '曲艺作品', '舞蹈作品', '电视作品', '其他作品',
].map(value => ({ value, label: value || '不限' }))

/** The presets and texts of the two date menus, where they differ from those of the date menus in other searches. */
export const period: Partial<PeriodRules> = {
  // prettier-ignore
  presets: [
    ['不限', '', ''], ['3月内', '3M'], ['半年内', '6M'], ['1年内', '1y'],
    ['1-2年', '2y', '1y'], ['2-3年', '3y', '2y'], ['3-5年', '5y', '3y'], ['10年以上', '', '10y'],
  ],
  lastDay: false,
  placeholders: ['最低年限', '最高年限'],
  pickerTitles: { start: '开始日期', end: '结束日期' },
}
