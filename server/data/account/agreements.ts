/*
 * Holds the app's legal and explanatory texts as HTML strings, which are put together once when
 * the module loads. `chapter` builds the headed sections, and the longer documents join them with
 * hand-written tables and lists. The results leave in three forms: agreements looked up by
 * document id, a list of explanations with their ids, and one bare table. The ids of the sample
 * documents come from the shared configuration, so they are changed there and not here.
 */
import { aboutDocumentId, disclaimerId, sampleAgreements } from '../../../src/config/sample.ts'

/**
 * `content` is HTML, while `title` is plain text. `updateAt` is written by hand and doesn't follow
 * from the content, so editing a text leaves it unchanged.
 */
export interface Agreement {
  title: string
  updateAt: string
  content: string
}

/**
 * Inserts the texts without escaping, so a paragraph may contain tags such as `<b>` or a link, and
 * a literal `<` or `&` has to be written as an entity. Without paragraphs it gives the heading
 * alone, which lets a list follow it, as in the rules of use.
 */
const chapter = (title: string, ...paragraphs: string[]) =>
  `<h2>${title}</h2>${paragraphs.map(text => `<p>${text}</p>`).join('')}`

const privacy = `
<p>Veqora（以下简称“我们”）重视您的个人信息。本政策说明我们收集什么、为什么收集，以及您如何管理。</p>
${chapter(
  '一、我们收集的信息',
  '<b>账号信息：</b>您用手机号注册或登录时，我们收集手机号码和短信验证码，用来确认您的身份。',
  '<b>设备信息：</b>设备型号、操作系统版本和设备标识，用来保障账号安全，识别异常登录。',
  '<b>使用记录：</b>您的搜索、浏览、收藏和监控记录，用来为您保留历史和发送提醒。',
)}
${chapter('二、我们使用的权限', '以下权限只在您使用相应功能时申请，拒绝后不影响其他功能：')}
<table>
  <tr><th>权限</th><th>用途</th></tr>
  <tr><td>相机</td><td>扫码登录、扫描名片</td></tr>
  <tr><td>位置</td><td>查找附近企业、推荐当地政策</td></tr>
  <tr><td>相册</td><td>上传头像、保存分享图片</td></tr>
</table>
${chapter(
  '三、信息的共享',
  '未经您同意，我们不向第三方提供您的个人信息。法律法规另有规定，或为保护您和公众的重大合法权益所必需的除外。',
)}
${chapter(
  '四、信息的保存',
  '我们在中华人民共和国境内保存您的信息，期限以实现上述目的所必需的时间为限。您注销账号后，我们将删除或匿名化处理您的信息。',
)}
${chapter(
  '五、您的权利',
  '您可以在“我的－设置”中查询、更正、删除您的信息，撤回授权，或者注销账号。我们在十五个工作日内答复您的请求。',
)}
${chapter('六、政策的更新', '本政策更新后，我们会在应用内显著提示。重大变更将再次征得您的同意。')}`

/** Scripts that must never run. The page that shows a document has to drop them and keep the text. */
const unsafe =
  '<script>window.agreementScript = true</script><img src="/web/missing/picture.png" onerror="window.agreementScript = true" alt="">'

const user = `
<p>欢迎使用Veqora。请您在注册前仔细阅读本协议，特别是<b>加粗</b>的条款。</p>${unsafe}
${chapter(
  '一、服务内容',
  'Veqora向您提供企业公开信息的查询、监控和分析服务。信息来自依法公开的渠道，<b>仅供参考，不构成任何决策建议。</b>',
)}
${chapter(
  '二、账号',
  '未注册的手机号在首次登录时自动创建账号。请妥善保管您的账号和密码，不要转借他人。',
  '同一账号在另一台设备登录后，原设备将退出登录。',
)}
${chapter('三、使用规则')}
<ol>
  <li>不得以自动化程序批量获取信息；</li>
  <li>不得利用查询结果骚扰、诽谤或侵害他人；</li>
  <li>不得干扰服务的正常运行。</li>
</ol>
${chapter('四、责任', '因公开渠道的信息滞后或有误造成的差异，您可以通过“意见反馈”申请更正，我们核实后及时处理。')}
${chapter(
  '五、其他',
  '本协议的订立、履行和解释适用中华人民共和国法律。更多说明见<a href="https://www.example.com/help">帮助中心</a>。',
)}`

const about = `
<p>Veqora是一款企业信用信息查询工具，汇集依法公开的工商、司法、经营和知识产权信息，帮助您在合作之前看清对方。</p>
${chapter('我们提供', '查企业、查老板、查风险；股权图谱与受益人穿透；风险监控与动态提醒。')}
${chapter('数据来源', '数据来自政府部门和法院依法公开的信息，并持续更新。如发现有误，欢迎通过“意见反馈”告诉我们。')}`

const disclaimer = `
<p>使用Veqora前，请您仔细阅读本声明。</p>${unsafe}
${chapter('一、信息来源', 'Veqora展示的信息来自依法公开的渠道，可能与来源存在时间差，请以主管机关的登记为准。')}
${chapter('二、信息的使用', '查询结果和分析<b>仅供参考</b>，不代表Veqora的观点或保证，也不构成任何决策建议。')}
${chapter('三、异议', '如您认为某项信息有误或侵害了您的权益，可以通过“数据纠错”提出，我们核实后及时处理。')}`

/**
 * The ids are strings because numbers of this size exceed what a JavaScript number holds exactly,
 * so the last digits could change. The disclaimer is published here and not among the
 * `agreements`.
 */
export const explanations = [
  { id: '514440605772259327', content: chapter('数据说明', '各维度的数量按当前可查到的公开记录统计。') },
  { id: disclaimerId, content: disclaimer },
  { id: '514440605772259329', content: chapter('会员说明', '会员权益以开通时页面的说明为准。') },
]

export const collectionList = `
<p>为向您提供服务，我们会收集以下个人信息：</p>
<table>
  <tr><th>信息</th><th>使用目的</th><th>使用场景</th></tr>
  <tr><td>手机号码</td><td>注册登录账号</td><td>注册、登录时</td></tr>
  <tr><td>昵称、邮箱</td><td>完善账号信息</td><td>编辑个人信息时</td></tr>
  <tr><td>设备信息</td><td>保障账号安全</td><td>启动应用时</td></tr>
  <tr><td>位置信息</td><td>查找附近企业</td><td>使用定位时</td></tr>
</table>`

/**
 * The keys are computed from the configured ids. Looking up any other id gives undefined, although
 * the type doesn't show it.
 */
export const agreements: Record<string, Agreement> = {
  [sampleAgreements.privacy]: { title: 'Veqora隐私政策', updateAt: '2025-03-18 10:00:00', content: privacy },
  [sampleAgreements.user]: { title: 'Veqora用户协议', updateAt: '2025-01-06 09:30:00', content: user },
  [aboutDocumentId]: { title: '关于我们', updateAt: '2025-02-10 15:00:00', content: about },
}
