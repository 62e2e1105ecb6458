// The time from the tap on "保存海报" to the saved picture of the invitation poster.
export async function posterFigures(page, app) {
  await page.addInitScript(() => localStorage.setItem('token', '"sample"'))
  await page.goto(`${app}pagesUser/publicize/publicize`)
  await page.getByRole('button', { name: '邀请好友立得 专属福利' }).click()
  const save = page.getByRole('button', { name: '保存海报' })
  await save.click({ trial: true })
  const saved = page.waitForEvent('download')
  const start = performance.now()
  await save.dispatchEvent('click')
  await saved
  return { 'invitation poster, ms': Math.round(performance.now() - start) }
}
