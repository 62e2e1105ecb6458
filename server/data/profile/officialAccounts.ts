import { notable, type Enterprise } from '../enterprises.ts'
import { recordCount } from '../records.ts'

const endings = ['', '招聘', '服务号', '资讯', '客服', '学院', '商城', '研究院', '社区', '公益']

export const accountCount = (enterprise: Enterprise) =>
  enterprise === notable().full ? 3 : recordCount(enterprise, '微信公众号')

/** The official WeChat accounts of an enterprise. Its second account has no QR code, no introduction and no picture. */
export const accountsOf = (enterprise: Enterprise) =>
  Array.from({ length: accountCount(enterprise) }, (_, number) => {
    const wechatAccount = `${enterprise.latin || 'account'}_${number + 1}`
    return {
      wechatName: `${enterprise.brand}${endings[number % endings.length]}${number < endings.length ? '' : Math.floor(number / endings.length) + 1}`,
      wechatAccount,
      wechatQrcode: number === 1 ? '' : `/web/qr/${wechatAccount}.svg`,
      wechatDesc: number === 1 ? '' : `${enterprise.name}的官方账号，发布产品动态、活动与招聘信息。`,
      ossId: number === 1 ? '' : enterprise.logo,
    }
  })
