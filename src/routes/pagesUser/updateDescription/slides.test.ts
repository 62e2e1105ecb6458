/*
 * Checks how `slidesOf` numbers, titles and filters the pictures.
 */
import { expect, test } from 'vitest'
import { slidesOf } from './slides'

test('each picture of an announcement is a slide, and announcements without pictures are counted but not shown', () => {
  const slides = slidesOf({
    appFunVersionAunceList: [
      { announceTitle: '甲', announceName: '旧', aunceAnnexList: [{ storagePath: 'a' }, { storagePath: 'b' }] },
      { announceTitle: '乙', aunceAnnexList: null },
      { announceName: '丙', aunceAnnexList: [{ storagePath: null }, { storagePath: 'c' }] },
    ],
  })
  // 乙 has no pictures but uses up number 2, so 丙 gets 3. 丙 has no `announceTitle`, so its
  // `announceName` is the title.
  expect(slides.map(({ key, title, storagePath }) => `${key}${title}${storagePath}`)).toEqual(['1甲a', '1甲b', '3丙c'])
})
