/**
 * The legal forms of enterprises. `name` is the form's name in the business register. Names of such enterprises end
 * with `ending`. `institution` and `economy` are the codes by which the enterprise search filters for the form.
 */
export const forms = {
  limited: { name: '有限责任公司(自然人投资或控股)', ending: '有限公司', institution: '12', economy: '22' },
  shares: { name: '股份有限公司(非上市、自然人投资或控股)', ending: '股份有限公司', institution: '13', economy: '22' },
  foreign: { name: '有限责任公司(外商投资、非独资)', ending: '有限公司', institution: '12', economy: '24' },
  state: { name: '有限责任公司(国有控股)', ending: '有限公司', institution: '12', economy: '21' },
  partnership: { name: '有限合伙企业', ending: '合伙企业（有限合伙）', institution: '16', economy: '22' },
  household: { name: '个体工商户', ending: '商行', institution: '14', economy: '22' },
  branch: { name: '有限责任公司分公司', ending: '分公司', institution: '12', economy: '22' },
}

// prettier-ignore
export const institutions = [
  { code: '12', name: '其他有限责任公司' }, { code: '13', name: '股份有限公司' }, { code: '14', name: '个体工商户' }, { code: '16', name: '有限合伙' },
]
export const economies = [
  { code: '21', name: '国有企业' },
  { code: '22', name: '民营企业' },
  { code: '24', name: '外商投资' },
]
