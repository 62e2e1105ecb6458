import { expect, test } from 'vitest'
import { slidesOf } from './slides'

test('each picture is a slide; an announcement without one keeps its number and has none', () => {
  const slides = slidesOf({
    appFunVersionAunceList: [
      { announceTitle: '甲', announceName: '旧', aunceAnnexList: [{ storagePath: 'a' }, { storagePath: 'b' }] },
      { announceTitle: '乙', aunceAnnexList: null },
      { announceName: '丙', aunceAnnexList: [{ storagePath: null }, { storagePath: 'c' }] },
    ],
  })
  expect(slides.map(({ key, title, storagePath }) => `${key}${title}${storagePath}`)).toEqual(['1甲a', '1甲b', '3丙c'])
})
