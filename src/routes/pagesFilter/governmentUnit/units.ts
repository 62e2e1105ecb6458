/**
 * Supplies fixed rows for a list of government units. `blue` and `red` turn the name of a tag into
 * an object with type 2 or 3, and the tags keep the order in which they are written. A head or
 * founding date that isn't given is an empty string, so every row has the same fields.
 */
const blue = (name: string) => ({ name, type: 2 })
const red = (name: string) => ({ name, type: 3 })

/** Invented government units. The page only shows what such a list looks like. */
// prettier-ignore
export const units = [
  { name: '云岭市市场监督管理局', tags: [...['机关单位', '招投标', '行政许可', '微信公众号', '备案网站'].map(blue), red('开庭公告')], head: '沈立群', region: '云岭市', founded: '2014-03-18', phone: '0571-5550101', monitored: false },
  { name: '云岭市临溪区科学技术局', tags: ['机关单位', '招投标'].map(blue), head: '顾文澜', region: '云岭市临溪区', founded: '2005-07-01', phone: '0571-5550126', monitored: true },
  { name: '青屿县交通运输局', tags: [blue('机关单位'), red('裁判文书'), red('立案信息'), blue('招投标'), blue('土地信息')], head: '邵宏远', region: '青屿县', founded: '1998-11-09', phone: '0580-5550143', monitored: false },
  { name: '青屿县公共资源交易中心', tags: [blue('事业单位')], head: '', region: '青屿县', founded: '', phone: '0580-5550168', monitored: false },
  { name: '澜江新区管理委员会', tags: ['机关单位', '招投标', '微博'].map(blue), head: '任思齐', region: '澜江新区', founded: '2017-05-22', phone: '0512-5550187', monitored: true },
]
