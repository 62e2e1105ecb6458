const yesOrNo = { 全部: '', 是: '1', 否: '0' }

/** The groups in the panel "更多筛选". `options` has the label of each button with the code to send. */
export const phoneMarkGroups = [
  { title: '风险号', field: 'isRisk', options: yesOrNo },
  { title: '活跃号', field: 'isActive', options: yesOrNo },
  { title: '关键人', field: 'isKeyPerson', options: yesOrNo },
  { title: '联系方式', field: 'phoneType', options: { 全部: '', 固话: '102', 手机号: '101' } },
  { title: '微信号', field: 'isWechatSame', options: { 全部: '', 有: '1', 无: '0' } },
] as const

export const noPhoneMarks = { isRisk: '', isActive: '', isKeyPerson: '', phoneType: '', isWechatSame: '' }
