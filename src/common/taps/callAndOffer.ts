import { makePhoneCall } from './makePhoneCall'
import { addContact, mayAddContacts } from '@/kit/device/contacts'
import { openSettings } from '@/kit/device/app'
import { showModal } from '@/kit/dialogs'
import { readStorage, writeStorage } from '@/kit/storage'

/**
 * Calls a number, then asks whether to add it to the address book, unless the user has switched that off in the
 * settings. True if the user wants to add the number.
 */
export async function callAndOffer(number: string) {
  if (!(await makePhoneCall(number)) || readStorage('ADDRESS_BOOK_SHOW') === false) return false
  writeStorage('ADDRESS_BOOK_SHOW', true)
  return showModal({ title: '提示', content: '是否加入通讯录？' })
}

/** Calls an enterprise, then offers to add its name and number to the address book. */
export async function goPhone(number: string | null | undefined, name: string) {
  if (!number || !(await callAndOffer(number))) return
  if (await mayAddContacts()) return addContact({ name, phone: number })
  const content = '在设置-应用-Veqora-权限中开启通讯录权限，允许Veqora访问你的通讯录'
  if (await showModal({ title: '提示', content, confirmText: '去设置' })) await openSettings('app')
}
