import { userState } from '@/common/account/session'
import { isBlank, type Checks } from '../components/checks'

export interface InvoiceTitle {
  id: number
  name: string
  taxNum: string
  address: string
  phone: string
  depositBank: string
  bankAccount: string
  defaultChecked: boolean
}

let lastId = 0

export const newTitle = (fields?: Partial<InvoiceTitle>): InvoiceTitle => ({
  id: ++lastId,
  name: '',
  taxNum: '',
  address: '',
  phone: '',
  depositBank: '',
  bankAccount: '',
  defaultChecked: false,
  ...fields,
})

const examples = () => [
  newTitle({
    name: '杭州知远商贸有限公司',
    taxNum: '91330100MA0000001X',
    address: '浙江省杭州市西湖区知远路1号',
    phone: '0571-00000001',
    depositBank: '安澜银行杭州分行',
    bankAccount: '1202000000000000001',
    defaultChecked: true,
  }),
  newTitle({ name: '宁波知远供应链管理有限公司', taxNum: '91330200MA0000002Y' }),
]

/** The user's invoice titles, the default one first. No service stores them, so they last only while the app runs. */
export const invoiceList = userState(examples)

/** The title that the user has chosen or saved last. */
export const chosenId = userState<number | undefined>(() => undefined)

export const checks: Checks<InvoiceTitle> = [
  [({ name }) => isBlank(name), '请输入单位名称'],
  [({ taxNum }) => !/^[\da-z]{15,20}$/i.test(taxNum.trim()), '请输入15-20位税号'],
]

/** Adds a title, or replaces the one with the same id. */
export function saveTitle(form: InvoiceTitle) {
  const saved = { ...form, name: form.name.trim(), taxNum: form.taxNum.trim() }
  const titles = invoiceList.value.map(title => ({
    ...title,
    defaultChecked: title.defaultChecked && !saved.defaultChecked,
  }))
  const index = titles.findIndex(({ id }) => id === saved.id)
  titles[index < 0 ? titles.length : index] = saved
  invoiceList.value = titles.sort((a, b) => Number(b.defaultChecked) - Number(a.defaultChecked))
  chosenId.value = saved.id
}

export function deleteTitle({ id }: InvoiceTitle) {
  invoiceList.value = invoiceList.value.filter(title => title.id !== id)
}
