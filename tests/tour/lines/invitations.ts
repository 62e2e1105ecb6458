/*
 * Lists the tour's visits to the invitation pages, the card holder and the connections. Many of
 * these pages are visited more than once, with taps or typed text that open another tab, a filter
 * or a dialog. Joining an organisation takes two steps in order: the code is typed first and then
 * confirmed.
 */
import { inviteCodeOf } from '../../../server/data/account/organisations.ts'
import { line, typeInto } from '../line'

/**
 * The visits to `invitationCode` differ in their parameters. With `dateLimitStatus` 0 the page
 * offers to skip; with 1 it expects the 24-hour notice, or the notice about a closed account if
 * `promotionSource` is 9. Without parameters it says that a code may be bound already.
 */
const invite = 'pagesUser/publicize'
const cards = 'pagesUser/cardHolder'
const connections = 'pagesUser/connections'
/**
 * The detail page gets this as its query; the visit without it expects an empty list of members.
 * The invitation page shows the same name shortened, with its first eight and last two characters
 * around three dots.
 */
const organisation = { groupId: '801', groupName: '杭州知远商贸华东区域推广中心', businessCode: 'ZY8K2' }

// prettier-ignore
export default [
  line(`${invite}/publicize`, { shows: ['杭州知远商贸华东...中心', '今日邀请3', '累计邀请20'] }),
  line(`${invite}/publicize`, { taps: ['邀请好友立得 专属福利'], shows: inviteCodeOf('13800000001') }),
  line(`${invite}/publicizeRecord?type=all`, { shows: '共20条记录' }),
  line(`${invite}/publicizeRecord?type=today`, { taps: ['邀请时间'], shows: ['共3条记录', '近30天'] }),
  line(`${invite}/invitationCode?promotionSource=0&dateLimitStatus=0&type=1`, { shows: '跳过' }),
  line(`${invite}/invitationCode?promotionSource=9&dateLimitStatus=1`, { shows: '曾注销过此账号' }),
  line(`${invite}/invitationCode?promotionSource=0&dateLimitStatus=1`, { shows: '已超过24小时' }),
  line(`${invite}/invitationCode`, { shows: '可能已绑定邀请码' }),
  line(`${invite}/joinOrganization`, { shows: '确认绑定' }),
  line(`${invite}/joinOrganization`, { taps: [typeInto(/^请输入企业码/, 'HX6M9'), '确认绑定'], shows: ['HUAXI商会', '组织成员：6人'] }),
  line(`${invite}/organizationManage`, { shows: ['我管理的组织：3', 'XR3T7'] }),
  line(`${invite}/organizationDetail`, { query: organisation, shows: ['共30位成员', '林知远(我)'] }),
  line(`${invite}/organizationDetail`, { query: organisation, taps: ['排序'], shows: '日活率从低到高' }),
  line(`${invite}/organizationDetail`, { query: organisation, taps: ['推广日志', '邀请时间'], shows: ['推广人：', '近30天'] }),
  line(`${invite}/organizationDetail`, { as: 'without an id', shows: '暂时没有成员加入' }),

  line(`${cards}/cardHolder`, { shows: '名片（3）' }),
  line(`${cards}/cardDetails?id=2`, { shows: 'chen@example.com', noRetry: 'It shows nothing of what it asks.' }),
  line(`${cards}/cardAdd`, { shows: '保存至名片夹' }),
  line(`${cards}/cardEdit`, { shows: '保存至名片夹' }),
  line(`${cards}/myCardAdd`, { shows: '头像' }),
  line(`${cards}/myCardEdit`, { taps: ['头像'], shows: '从相册中选择图片' }),
  line(`${cards}/cardSuc`, { shows: '名片保存成功' }),

  line(`${connections}/connections`, { taps: ['编辑'], shows: ['安晓雯', '全选'] }),
  line(`${connections}/connections`, { taps: ['老板'], shows: '共搜索到2位老板' }),
  line(`${connections}/connections`, { taps: ['同步通讯录'], shows: '【增量更新】' }),
  line(`${connections}/bossDetails`, { shows: '相关2家企业' }),
  line(`${connections}/contactsDetails`, { shows: '完善信息' }),
  line(`${connections}/contactsAdd`, { taps: [typeInto('请输入企业名称', '沐')], shows: '杭州沐珩新能源' }),
  line(`${connections}/contactsedit`, { shows: '相关企业（左划删除）' }),
  line(`${connections}/enterpriseAdd`, { shows: '怎么搜' }),
]
