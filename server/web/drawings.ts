/*
 * Builds pictures as SVG text from a name or title, without reading image files. Most of the
 * functions seed a `Dice` with that text and take hues, sizes and shapes from it, so a picture
 * needs no storage and comes out the same at the next request. Each draw moves the dice on, and
 * template literals evaluate from left to right. Adding, removing or reordering a draw therefore
 * changes the values after it, and with them the pictures of existing names.
 */
import { escaped } from '../html.ts'
import { Dice } from '../data/dice.ts'
import { places } from '../data/places.ts'

/** The picture that the server sends if it has none with the requested name. */
export const neutral = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 160 160">
<rect width="160" height="160" fill="#eef2f8"/>
<path d="M40 124V56l40-20 40 20v68M64 124V92h32v32M32 124h96M64 70h8m16 0h8" fill="none" stroke="#a9b8d0" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/>
</svg>`

/** The logo of an enterprise: the first letter of its brand on a coloured shape. A name always gives the same logo. */
export function logo(name: string) {
  const dice = new Dice(name)
  // The place is cut off below so that the letter comes from the brand: with the short name 上海,
  // 上海明华 shows 明. Without a matching place the length is 0, and the name's own first letter is
  // used.
  const place = places.find(({ short }) => name.startsWith(short))?.short ?? ''
  const hue = dice.whole(0, 359)
  // The radius 52 is half of 104, which makes the shape a circle, and turning it changes nothing.
  // The 0 stands twice in the list of angles to favour upright shapes over tilted ones.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 160 160">
<rect width="160" height="160" fill="hsl(${hue} 60% 96%)"/>
<rect x="28" y="28" width="104" height="104" rx="${dice.pick([12, 32, 52])}" fill="hsl(${hue} 55% 45%)" transform="rotate(${dice.pick([0, 0, 45])} 80 80)"/>
<text x="80" y="82" font-family="sans-serif" font-size="56" font-weight="bold" fill="#fff" text-anchor="middle" dominant-baseline="central">${escaped(name.slice(place.length)[0] ?? '')}</text>
</svg>`
}

/**
 * A wide banner with the title at the left, on a gradient whose second hue lies 25 degrees after
 * the first, such as 200 to 225. An empty title leaves only the background, which is how the
 * billboard uses it.
 */
export function banner(title: string) {
  const hue = new Dice(title).whole(190, 250)
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 690 200">
<linearGradient id="ground"><stop stop-color="hsl(${hue} 75% 50%)"/><stop offset="1" stop-color="hsl(${hue + 25} 75% 68%)"/></linearGradient>
<rect width="690" height="200" fill="url(#ground)"/>
<g fill="none" stroke="#fff" stroke-opacity=".25" stroke-width="18"><circle cx="590" cy="60" r="70"/><circle cx="640" cy="170" r="110"/></g>
<text x="44" y="102" font-family="sans-serif" font-size="42" font-weight="bold" fill="#fff" dominant-baseline="central">${escaped(title)}</text>
</svg>`
}

/** A title in the app's blue, without a background. */
export const caption = (title: string) => `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 132 48">
<text y="25" font-family="sans-serif" font-size="32" font-weight="bold" fill="#1778ff" dominant-baseline="central">${title}</text>
</svg>`

/** An illustration for the release notes. It shows a phone with some cards, and a title above the phone. */
export function slide(title: string, variant: string) {
  // The variant is part of the seed, so releases with the same title still get different
  // illustrations.
  const dice = new Dice(title + variant)
  const hue = dice.whole(190, 250)
  // Runs once for each card while the template below is built, and takes three new draws each
  // time, so the cards differ in colour and line lengths. The tops are 155 apart and a card is 130
  // high, which leaves gaps of 25.
  const card = (top: number) => `<rect x="205" y="${top}" width="340" height="130" rx="14" fill="#fff"/>
<rect x="227" y="${top + 25}" width="64" height="64" rx="14" fill="hsl(${dice.whole(0, 359)} 60% 62%)"/>
<path d="M321 ${top + 40}h${dice.whole(110, 195)}M321 ${top + 76}h${dice.whole(60, 150)}" stroke="#cbd9ee" stroke-width="16" stroke-linecap="round"/>`
  return `<svg xmlns="http://www.w3.org/2000/svg" width="750" height="1000" viewBox="0 0 750 1000">
<rect width="750" height="1000" fill="hsl(${hue} 80% 95%)"/>
<text x="375" y="100" font-family="sans-serif" font-size="52" font-weight="bold" fill="hsl(${hue} 70% 40%)" text-anchor="middle" dominant-baseline="central">${escaped(title)}</text>
<rect x="175" y="190" width="400" height="730" rx="48" fill="#f4f6f9" stroke="#283040" stroke-width="12"/>
${[255, 410, 565, 720].map(card).join('')}
</svg>`
}

/** A view of an exhibition hall, with its caption. */
export function hall(caption: string) {
  const dice = new Dice(caption)
  const hue = dice.whole(180, 230)
  // The roof is a quadratic curve, which rises only halfway to its control point: with 40 its top
  // is at (190 + 40) / 2 = 115, still below the caption. The windows are one thick dashed line:
  // 480 long, in steps of 44 + 16, gives eight of them.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="750" height="380" viewBox="0 0 750 380">
<rect width="750" height="380" fill="hsl(${hue} 70% 90%)"/><rect y="300" width="750" height="80" fill="#b9c2cc"/>
<path d="M110 300V190Q375 ${dice.whole(40, 120)} 640 190V300z" fill="hsl(${hue} 35% 55%)"/>
<path d="M140 255H620" stroke="#fff" stroke-width="60" stroke-dasharray="44 16" opacity=".6"/>
<text x="375" y="70" font-family="sans-serif" font-size="36" fill="hsl(${hue} 50% 30%)" text-anchor="middle">${escaped(caption)}</text>
</svg>`
}

/** The picture of a trademark: a coloured polygon with the name below it. */
export function mark(name: string) {
  const dice = new Dice(name)
  const colour = `hsl(${dice.whole(0, 359)} 60% 38%)`
  const corners = dice.whole(3, 8)
  // Angle 0 points straight up, because x uses the sine and y subtracts the cosine. Four corners
  // give 200,70, then 280,150, then 200,230, then 120,150.
  const points = Array.from({ length: corners }, (_, index) => (2 * Math.PI * index) / corners).map(
    angle => `${(200 + 80 * Math.sin(angle)).toFixed()},${(150 - 80 * Math.cos(angle)).toFixed()}`,
  )
  // The white circle fits into even a triangle, whose sides are 40 from the centre. The font
  // shrinks for long names to keep them within about 360: four characters get 84, six get 60. An
  // empty name divides by zero, but the minimum still gives 84.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="400" height="400" viewBox="0 0 400 400">
<rect width="400" height="400" fill="#fff"/>
<polygon points="${points.join(' ')}" fill="${colour}"/><circle cx="200" cy="150" r="${dice.whole(14, 32)}" fill="#fff"/>
<text x="200" y="300" font-family="serif" font-size="${Math.min(84, 360 / name.length)}" font-weight="bold" fill="${colour}" text-anchor="middle" dominant-baseline="central">${escaped(name)}</text>
</svg>`
}

/** The line drawing of a patent, with numbered parts. */
export function figure(name: string) {
  const dice = new Dice(name)
  // A part starts at 230 at the lowest and is at most 100 high, so it ends by 330, inside the body
  // that reaches down to 360.
  const parts = [110, 250, 390].map((left, index) => {
    const top = dice.whole(150, 230)
    // The line leads from the middle of the part's top edge to its number above the body. The
    // number sets its own fill and stroke, since the group around it has no fill and would draw
    // only outlines.
    return `<rect x="${left}" y="${top}" width="100" height="${dice.whole(50, 100)}" rx="${dice.pick([0, 12, 50])}"/>
<path d="M${left + 50} ${top}L${left + 80} 66"/><text x="${left + 76}" y="56" fill="#000" stroke="none">${index + 1}</text>`
  })
  return `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="420" viewBox="0 0 600 420">
<rect width="600" height="420" fill="#fff"/>
<g fill="none" stroke="#000" stroke-width="2" font-family="serif" font-size="26">
<rect x="70" y="110" width="460" height="250" rx="${dice.pick([0, 30])}"/>${parts.join('')}</g>
</svg>`
}

/**
 * A fixed picture that uses no dice. Later shapes cover earlier ones, so the order matters: hair,
 * shoulders, neck, and the face last.
 */
export const portrait = `<svg xmlns="http://www.w3.org/2000/svg" width="480" height="480" viewBox="0 0 160 160">
<rect width="160" height="160" fill="#dbe8fb"/>
<path d="M44 104V66a36 38 0 0 1 72 0v38z" fill="#2d2a32"/>
<path d="M24 160c0-34 24-48 56-48s56 14 56 48z" fill="#35507c"/>
<path d="M70 96h20v18l-10 16-10-16z" fill="#ecc2a2"/>
<path d="M55 68c14-2 28-10 34-20 3 9 9 16 16 20 0 22-10 36-25 36S55 90 55 68z" fill="#f6d3b8"/>
</svg>`
