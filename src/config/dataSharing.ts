/** An outside service that gets personal information. */
export interface SharedWith {
  name: string
  company: string
  /**
   * Tells where in the app the service is used, while `purpose` tells what for. Both may hold the
   * same text, as in the entry for push messages.
   */
  scene: string
  purpose: string
  /**
   * May contain a line break, as one entry does before its optional items. HTML draws it as a
   * space unless the style preserves line breaks.
   */
  information: string
  method: string
  policy: string
}

/**
 * Every entry uses this text, so a change here changes all of them. An entry that differs needs
 * its own `method`.
 */
const method = '本机采集'
/**
 * Two entries share this policy, so they have to be changed together or be given separate
 * addresses.
 */
const pushPolicy = 'https://www.example.com/privacy/push'

/**
 * No field is optional, so an entry that lacks one, for example its policy, fails the type check.
 */
export const sharedWith: SharedWith[] = [
  {
    name: '中国 移动 一键 登录',
    company: '中国 移动 通信 集团有限 公司',
    scene: '在用 户使 用移 动手 机号一键 登录 时使 用',
    purpose: '一键 登录',
    information:
      '设备标识符 (Android如 IMEI、 IMSI、 ICCID、一键登Android ID，iOs如IDFV)、IP地址、蓝牙、MAC地 址、本机号码',
    method,
    policy: 'https://www.example.com/privacy/carrier',
  },
  {
    name: '高德地图',
    company: '高德软件有限公司',
    scene: '附近企业功能',
    purpose: '获取地理位置，查找附近公司（同行）',
    information:
      '1.设备信息：包括设备标识信息（Android ID、IDFA、IDFV）、系统信息（操作系统版本、设备品牌及型号、设备配置）和应用信息（应用名）、SD卡数据 2.位置信息:可能包括经纬度、GNSS信息、WiFi网关地址、WiFi MAC地址、WiFi信号强度、WiFi状态、WiFi参数、WiFi列表、基站ID数据信息、运营商信息、设备信号强度信息、IP地址、蓝牙信息和传感器信息（加速度，陀螺仪、方向、压力、旋转矢量、光照、磁力计） 3.网络类型:如移动网络、WiFi网络',
    method,
    policy: 'https://www.example.com/privacy/map',
  },
  {
    name: '个验一键登录',
    company: '每日互动股份有限公司',
    scene: '一键登录',
    purpose: '用于识别设备的一键认证服务',
    information:
      '设备平台、设备厂商、设备品牌、设备型号及系统版本、OAID、AndroidID、WIFI连接信息、运营商信息、IP地址、去标识化的手机号码\n可选信息：IMEI、MAC、Advertising ID、Serial Number、IMSI、ICCID、基站信息',
    method,
    policy: pushPolicy,
  },
  {
    name: '个推·消息推送',
    company: '每日互动股份有限公司',
    scene: '消息和通知的推送',
    purpose: '消息和通知的推送',
    information: '设备平台、设备厂商、设备品牌、设备型号及系统版本、OAID、AndroidID、WIFI连接信息、运营商信息',
    method,
    policy: pushPolicy,
  },
  {
    name: '钉钉',
    company: '钉钉（中国）信息技术有限公司',
    scene: '第三方登录或平台内容分享',
    purpose: '根据用户选择，为用户提供第三方账号登录功能，或将内容分享至第三方平台功能',
    information: '设备标识符（如IMEI、IMSI、Android ID）',
    method,
    policy: 'https://www.example.com/privacy/sharing',
  },
]
