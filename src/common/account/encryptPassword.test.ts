/*
 * Checks password encryption against the server's own decryption, up to the limit of 117 bytes.
 */
import { expect, test } from 'vitest'
import { decrypt } from '../../../server/account/passwords'
import { encryptPassword } from './encryptPassword'
import { toast } from '@/kit/dialogs'

test.each(['Veqora123', '', '新密码abc123', 'x'.repeat(117)])('the server can decrypt the password "%s"', password => {
  const encrypted = encryptPassword(password)
  // The random padding makes two encryptions of the same password differ.
  expect(encrypted).not.toBe(encryptPassword(password))
  expect(decrypt(encrypted)).toBe(password)
})

test('a password that is too long for the key is refused, not cut', () => {
  // The character takes three bytes in UTF-8, so 40 of them make 120 bytes.
  expect(encryptPassword('密'.repeat(40))).toBeUndefined()
  expect(toast.value?.text).toBe('请输入8-18位密码')
})
