import { saveFile } from './files'
import { requestPermissions } from './permissions'
import { isNative, platform, shellService } from './platform'

export interface Contact {
  name: string
  phone: string
}

interface ContactService {
  requestPermissions(): Promise<{ contacts: string }>
  add(contact: Contact): Promise<void>
}

const contactService = () => shellService<ContactService>('Contacts')

/** Whether the app may write to the address book. A phone that was never asked asks the user now. */
export async function mayAddContacts() {
  if (!isNative || platform !== 'ios') return requestPermissions(['android.permission.WRITE_CONTACTS'])
  const { service } = await contactService()
  return service.requestPermissions().then(
    ({ contacts }) => contacts === 'granted',
    () => false,
  )
}

const escaped = (text: string) => text.replaceAll(/[\\,;]/g, String.raw`\$&`).replaceAll(/\s+/g, ' ')

/** The contact as a file that address books read. */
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

/** Adds a contact to the phone's address book; a browser hands it over as a file. False when that fails. */
export async function addContact(contact: Contact) {
  if (!isNative) {
    saveFile(new Blob([cardOf(contact)], { type: 'text/vcard' }), `${contact.name}.vcf`)
    return true
  }
  const { service } = await contactService()
  return service.add(contact).then(
    () => true,
    () => false,
  )
}
