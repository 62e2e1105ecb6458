/*
 * Lists the tour's visits to the telephone and mailbox pages of `full`. They share one base query,
 * to which a number, an address or a list of sources is added.
 */
import { emailsOf, telephonesOf } from '../../../server/data/profile/contacts.ts'
import { full, line } from '../line'

const enterprise = { pid: full.pid, entpName: full.name, logo: full.logo }
/**
 * Without a number marked `shared`, reading `number` throws when the query is built.
 */
const phone = () => ({ ...enterprise, phone: telephonesOf(full).find(({ shared }) => shared)!.number })
/**
 * The visit to `scourMailbox` passes this address as `phone`.
 */
const [email] = emailsOf(full)
const item = [{ sourceCn: '2024年报', sourceUrl: 'https://example.com' }]

// prettier-ignore
export default [
  line('pagesDetail/morePhone/morePhone', { query: enterprise }),
  line('pagesDetail/suspectedPhone/suspectedPhone', { query: phone }),
  line('pagesDetail/suspectedMailbox/suspectedMailbox', { query: { ...enterprise, email } }),
  line('pagesDetail/sourcePhone/sourcePhone', { query: () => ({ ...phone(), item }), shows: '2024年报' }),
  line('pagesDetail/scourMailbox/scourMailbox', { query: { ...enterprise, phone: email, item }, shows: '2024年报' }),
]
