import { saveFile } from './files'
import { requestPermissions } from './permissions'
import { platform, shell } from './platform'

export interface Contact {
  name: string
  phone: string
}

/** Whether the app may write to the address book. This may ask the user for permission. */
export async function mayAddContacts() {
  const name = 'android.permission.WRITE_CONTACTS'
  if (shell && platform === 'ios') return ['granted', 'limited'].includes(await (await shell).askPermission(name))
  return requestPermissions([name])
}

const escaped = (text: string) => text.replaceAll(/[\\,;]/g, String.raw`\$&`).replaceAll(/\s+/g, ' ')

/** The contact as a vCard, the file that address books import. */
const cardOf = ({ name, phone }: Contact) =>
  [
    'BEGIN:VCARD',
    'VERSION:3.0',
    `N:${escaped(name)};;;;`,
    `FN:${escaped(name)}`,
    `TEL;TYPE=CELL:${escaped(phone)}`,
    'END:VCARD',
    '',
  ].join('\r\n')

/** Adds a contact to the phone's address book. A browser downloads the contact as a file. Gives false if that fails. */
export async function addContact(contact: Contact) {
  if (shell) return (await shell).addContact(contact.name, contact.phone)
  return saveFile(new Blob([cardOf(contact)], { type: 'text/vcard' }), `${contact.name}.vcf`)
}
