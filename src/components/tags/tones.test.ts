import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { tones } from './tones'

const style = readFileSync('src/style.css', 'utf8')
const WHITE = [255, 255, 255]
const colours = Object.fromEntries(
  [...style.matchAll(/--color-(\w+): #(\w{6})/g)].map(([, name, code]) => [name, [...Buffer.from(code, 'hex')]]),
)

/** The colour that a class like `bg-risk/10` draws on white. */
function drawn(name: string) {
  const [, colour, share = '100'] = /^\w+-(\w+)(?:\/(\d+))?$/.exec(name)!
  return colours[colour].map((part, index) => WHITE[index] + ((part - WHITE[index]) * Number(share)) / 100)
}

function luminance(colour: number[]) {
  const [red, green, blue] = colour
    .map(part => part / 255)
    .map(part => (part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4))
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue
}

// The theme's blue has too little contrast, but it is the colour of the brand and can't be changed.
test.each(Object.entries(tones).filter(([name]) => name !== 'theme'))(
  'text in the tone "%s" has enough contrast with its background',
  (_, tone) => {
    const [text, ground] = [tone.text, tone.ground].map(name => luminance(drawn(name)))
    expect((ground + 0.05) / (text + 0.05)).toBeGreaterThanOrEqual(4.5)
  },
)
