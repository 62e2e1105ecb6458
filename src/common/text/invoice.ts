export interface Invoice {
  entName?: string | null
  taxId?: string | null
  address?: string | null
  bank?: string | null
  account?: string | null
}

/** The first 20 digits of a bank account's number, in groups of four. */
export const groupedAccount = (account: string) => account.slice(0, 20).replaceAll(/.{4}(?=.)/g, '$& ')

/** An enterprise's invoice details as a text to copy, with each detail on a line of its own. */
export const invoiceText = ({ entName, taxId, address, bank, account }: Invoice, phoneNumber?: string | null) =>
  Object.entries({
    企业名称: entName,
    企业税号: taxId,
    企业地址: address,
    电话号码: phoneNumber,
    开户银行: bank,
    银行账户: account,
  })
    .map(([label, value]) => `${label}：${value ?? ''}`)
    .join('\n')
