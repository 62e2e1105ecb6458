import { md5 } from 'js-md5'
import { expect } from 'vitest'
import { sampleSigningKeys } from '../src/config/sample.ts'
import { api } from './api.ts'

interface Options {
  /** The token of the request. By default, it belongs to a copy of the sample account that no other test file uses. */
  token?: string
  cid?: string
  key?: string
}

/** Sends a request to the API as the app does: a GET has its fields in the address, a POST in a JSON body. */
export async function ask(
  method: 'GET' | 'POST',
  path: string,
  fields: object = {},
  {
    token = `sample copy ${encodeURI(expect.getState().testPath!)}`,
    cid = 'test',
    key = sampleSigningKeys.debug,
  }: Options = {},
) {
  const query =
    method === 'GET' && Object.keys(fields).length ? `?${new URLSearchParams(fields as Record<string, string>)}` : ''
  const url = `http://localhost/api${path}${query}`
  const headers = { token, cid, 'X-YD-Req-Token': `1|abcdefghijkl|${md5(`1abcdefghijkl${key}${url}`)}` }
  const answer = await api.request(url, {
    method,
    headers,
    body: method === 'POST' ? JSON.stringify(fields) : undefined,
  })
  return (await answer.json()) as { code: string; msg: string; success: boolean; data: any }
}
