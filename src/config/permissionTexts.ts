export type Explanation = { title: string; text: string; large?: boolean }

const camera = { title: '正在获取相机拍照功能', text: '用于扫名片、扫码登录等服务。' }
const album = '用于您上传头像、上传认证材料、上传反馈意见的照片和视频，用于保存分享截图、分享视频功能。'
const contacts = '用于存储您感兴趣的电话、为您提供人脉雷达服务。'
const network = '用于确保您的设备处在联网状态。'

/** Why the app asks for each permission. The keys are Android's names. */
// prettier-ignore
export const explanations: Record<string, Explanation | undefined> = {
  'android.permission.CALL_PHONE': { title: '正在获取拨号功能', text: '当您使用APP时，会在联系客服电话时访问拨打电话权限。', large: true },
  'android.hardware.camera': { ...camera, large: true },
  'android.permission.CAMERA': { ...camera, large: true },
  'android.permission.ACCESS_FINE_LOCATION': { title: '正在获取精确定位功能', text: '用于推荐当地最新政策、查找附近企业等服务。', large: true },
  'android.permission.WRITE_EXTERNAL_STORAGE': { title: '正在获取相册写入功能', text: album },
  'android.permission.READ_EXTERNAL_STORAGE': { title: '正在获取相册读取功能', text: album },
  'android.permission.WRITE_CONTACTS': { title: '正在获取通讯录写入功能', text: contacts },
  'android.permission.READ_CONTACTS': { title: '正在获取通讯录读取功能', text: contacts },
  'android.permission.READ_PHONE_STATE': { title: '正在获取设备信息', text: '用于数据统计和分析，保障网络访问及服务运营的安全和质量。可能会影响APP正常使用。' },
  'android.permission.REQUEST_INSTALL_PACKAGES': { title: '正在获取安装未知应用权限', text: '用于更新时安装最新的app。' },
  'android.permission.CHANGE_NETWORK_STATE': { title: '正在获取改变网络连接状态功能', text: network },
  'android.permission.CHANGE_WIFI_STATE': { title: '正在获取改变Wi-Fi连接状态功能', text: network },
  'android.permission.INTERNET': { title: '正在获取访问互联网功能', text: '应用只有在联网状态才能为您提供服务。' },
}
