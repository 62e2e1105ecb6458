/*
 * Changes fields of a valid form and checks which message is found first.
 */
import { expect, test } from 'vitest'
import { firstFault } from '../components/checks'
import { correction, opinion } from './form'

/**
 * Valid for both kinds of sending: the two descriptions have exactly the minimum lengths, 10 and
 * 5.
 */
const filled = {
  questionType: '0',
  problemDescribe: '一二三四五六七八九十',
  companyName: '甲公司',
  wrongType: '101',
  remarkDescribe: '一二三四五',
  phone: '13800000001',
  wrongId: '',
}

// The order of the checks decides between two mistakes. A correction accepts a landline number,
// while an opinion needs a mobile number.
test.each([
  [opinion, {}, undefined],
  [opinion, { problemDescribe: '', phone: '' }, '反馈内容不能为空'],
  [opinion, { problemDescribe: '张三，无法查看详情' }, '反馈内容不能少于10个字'],
  [opinion, { phone: '' }, '联系电话不能为空'],
  [opinion, { phone: '12800000001' }, '请填写正确联系电话'],
  [correction, { phone: '0571-8888' }, undefined],
  [correction, { companyName: ' ' }, '企业名称不能为空'],
  [correction, { remarkDescribe: '一二三四', wrongType: '' }, '备注说明输入内容不能少于5个字符'],
  [correction, { wrongType: '' }, '数据纠错模块必选'],
])('the form shows the error message of the first invalid field (case %#)', (sending, changed, fault) => {
  expect(firstFault(sending.checks, { ...filled, ...changed })).toBe(fault)
})
