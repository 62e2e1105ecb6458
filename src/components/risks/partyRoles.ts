import { linkOf, type NameKey, type Otherwise, type PartyGroup } from '@/components/records/parties'

type RoleCode = number | string | null | undefined

// prettier-ignore
const roles: Record<number, string | undefined> = {
  // 1xx: those who sue or apply
  101: '当事人原告', 102: '复起诉人', 103: '复审请复议人', 104: '复议人', 105: '复议申请人', 106: '赔偿请求人',
  107: '起诉人', 108: '请复议人', 109: '上上诉人', 110: '上申请人', 111: '上诉人', 112: '上诉人(附民)',
  113: '上诉人当事人', 114: '上诉人申请人', 115: '上诉人原告', 116: '申请复议人', 117: '申请人', 118: '申请再审人',
  119: '申请再审人上诉人原告', 120: '申请执行人', 121: '申申请人', 122: '申诉人', 123: '异议人', 124: '异议申请人',
  125: '原案申请人', 126: '原告', 127: '原告(反诉被告)', 128: '原告单位', 129: '原告人', 130: '原告人(附民)',
  131: '原申请复议人', 132: '原申请再审人', 133: '原申诉人', 134: '原审原告', 135: '在申请人', 136: '再审上诉人',
  137: '再审申请人', 138: '再审申诉人', 139: '债权人', 140: '债务人', 141: '执行申请人',
  // 2xx: those who are sued
  201: '被告', 202: '被告(反诉原告)', 203: '被告单位', 204: '被告人', 205: '被起诉人', 206: '被请执行人',
  207: '被上诉人', 208: '被上诉人被告', 209: '被上诉人被告人', 210: '被上诉人被申请人',
  211: '被上诉人附带民事诉讼被告人', 212: '被上诉人申请人', 213: '被申请人', 214: '被申请再审人',
  215: '被申请再审人被告', 216: '被申请再审人被上诉人被告', 217: '被申请执行人', 218: '被申诉人', 219: '被申诉行人',
  220: '被执行人', 221: '复议被申请人', 222: '赔偿义务机关', 224: '申请被执行人', 225: '失信人', 226: '一审被告',
  227: '再审被上诉人', 228: '再审被申请人', 229: '再审被申诉人', 230: '债务被申请人',
  // 3xx: all others
  301: '案外人', 302: '被上诉人第三人', 303: '被上诉人原告', 304: '被申请再审人被上诉人原告',
  305: '被申请再审人当事人原告', 306: '被申请再审人上诉人被告', 307: '被申请再审人原告', 308: '被申诉人上诉人原告',
  309: '当事人', 310: '第三人', 311: '复议机关', 312: '公诉机关', 313: '利害关系人', 314: '其他', 315: '上诉人被告',
  316: '上诉人被告人', 317: '上诉人被申请人', 318: '上诉人第三人', 319: '上诉人附带民事诉讼被告人',
  320: '上诉人自诉人', 321: '申请再审人被告', 322: '申请再审人被上诉人被告', 323: '申请再审人上诉人被告',
  324: '申诉人原审(一审)诉讼地位', 325: '一审第三人', 326: '原案被执行人', 327: '原审(一审)诉讼地位',
  328: '原审(一审或二审)诉讼地位', 329: '原审(一审或二审)诉讼地位', 330: '原审被告', 331: '原审被告人',
  332: '原审第三人', 333: '原审第三人第三人', 334: '原审诉讼地位', 335: '再审申请再审人', 336: '执行人',
  337: '自诉人',
}

const partyRole = (code: RoleCode) => roles[Number(code)] ?? ''

// prettier-ignore
const judicialRoles: Record<number, string | undefined> = {
  103: '复申请复议人', 127: '原告（反诉被告）', 135: '再申请人', 202: '被告（反诉原告）', 219: '被申执行人', 329: '原审（一审或二审）诉讼地位',
}

/** The role of a party in a case, in the words of the judicial search. They differ from `partyRole` for a few codes. */
export const judicialRole = (code: RoleCode) => judicialRoles[Number(code)] ?? partyRole(code)

export type Entity = Omit<NameKey, 'name'> & { entName?: string | null }

/** The parties of a case, grouped by the code of their role. A party with `isCompany` 0 has no profile. */
export type EntityGroups = { partyTypeCode?: RoleCode; partiesEpEntEntities?: Entity[] | null }[] | null

/** Turns the parties of a case into groups for `PartyList`. Roles without parties are left out. */
export const fromEntities = (
  groups: EntityGroups | undefined,
  { roleOf = partyRole, otherwise = 'text' as Otherwise } = {},
): PartyGroup[] =>
  (groups ?? [])
    .map(({ partyTypeCode, partiesEpEntEntities }) => ({
      role: roleOf(partyTypeCode),
      names: (partiesEpEntEntities ?? []).map(party => ({
        name: party.entName || '-',
        link: linkOf(party, otherwise),
      })),
    }))
    .filter(({ names }) => names.length)
