/** The cities that users choose most often, with their codes in the region tree. */
export const hotCity = [
  { name: '北京市', code: '11' },
  { name: '上海市', code: '31' },
  { name: '深圳市', code: '4403' },
  { name: '广州市', code: '4401' },
  { name: '杭州市', code: '3301' },
  { name: '苏州市', code: '3205' },
  { name: '成都市', code: '5101' },
  { name: '南京市', code: '3201' },
  { name: '武汉市', code: '4201' },
  { name: '郑州市', code: '4101' },
  { name: '长沙市', code: '4301' },
  { name: '济南市', code: '3701' },
  { name: '合肥市', code: '3401' },
]
