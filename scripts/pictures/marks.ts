import { join } from 'node:path'
import sharp from 'sharp'
import logos from '@iconify-json/logos/icons.json' with { type: 'json' }
import { iconStroke } from '@/toolkit/ui/text/iconStroke'
import type { IconName } from '@/toolkit/theme/icons'
import { svg } from './drawing'

const logoSet: Record<string, { body: string; width?: number; height?: number } | undefined> = logos.icons
const blue = '#006AF7'

/** The sign of Vicinora on a ground of 32 by 32: a person with open arms. */
const sign = `<path d="M8.2 11.2 16 23.6l7.8-12.4" fill="none" stroke="#fff" stroke-width="4.2" stroke-linecap="round" stroke-linejoin="round"/>
  <circle cx="16" cy="9.6" r="2.9" fill="#fff"/>`

/** The sign fills `part` of a square; the ground is blue with round corners, blue throughout, or none. */
export function drawSign(size: number, part: number, ground: 'round' | 'full' | 'none') {
  const side = size * part
  const start = (size - side) / 2
  const behind = {
    round: `<rect x="${start}" y="${start}" width="${side}" height="${side}" rx="${side * 0.28}" fill="${blue}"/>`,
    full: `<rect width="${size}" height="${size}" fill="${blue}"/>`,
    none: '',
  }
  return sharp(
    svg(size, size, `${behind[ground]}<g transform="translate(${start} ${start}) scale(${side / 32})">${sign}</g>`),
  )
}

/** Words in the app's own bold face. */
export async function drawWords(
  words: string,
  height: number,
  colour: string,
  face: '600SemiBold' | '700Bold' = '700Bold',
) {
  const fontfile = join(
    import.meta.dirname,
    `../../node_modules/@expo-google-fonts/open-sans/${face}/OpenSans_${face}.ttf`,
  )
  const text = `<span foreground="${colour}" letter_spacing="-600">${words}</span>`
  const font = face === '700Bold' ? 'Open Sans Bold' : 'Open Sans SemiBold'
  const drawn = await sharp({ text: { text, font: `${font} 96`, fontfile, rgba: true } })
    .png()
    .toBuffer()
  return sharp(await sharp(drawn).trim().png().toBuffer())
    .resize({ height })
    .png()
    .toBuffer({ resolveWithObject: true })
}

export async function drawLogo() {
  const height = 96
  const [mark, words] = [
    await drawSign(height, 1, 'round').png().toBuffer(),
    await drawWords('Vicinora', 53, '#121212'),
  ]
  return sharp(svg(height + 28 + words.info.width, height, '')).composite([
    { input: mark, left: 0, top: 0 },
    { input: words.data, left: height + 28, top: Math.round((height - words.info.height) / 2) },
  ])
}

/** The mark of another company, fitted into a box. */
export async function drawCompanyMark(name: string, width: number, height: number) {
  const mark = logoSet[name]
  if (!mark) throw new Error(`The logo set has no mark "${name}"`)
  const [w, h] = [mark.width ?? logos.width ?? 256, mark.height ?? logos.height ?? 256]
  const scale = 640 / w
  const source = `<svg xmlns="http://www.w3.org/2000/svg" width="640" height="${h * scale}" viewBox="0 0 ${w} ${h}">${mark.body}</svg>`
  return sharp(Buffer.from(source)).resize(width, height, { fit: 'contain', background: '#0000' })
}

/** A payment brand on a small white card, so that it stands out on any ground. */
export async function drawCardBrand(name: string) {
  const [width, height] = [144, 96]
  const mark = await (await drawCompanyMark(name, 108, 58)).png().toBuffer()
  const card = `<rect x="1.5" y="1.5" width="141" height="93" rx="12" fill="#fff" stroke="#DADCE0" stroke-width="3"/>`
  return sharp(svg(width, height, card)).composite([{ input: mark, left: 18, top: 19 }])
}

/** One of the app's line icons in the middle of a picture of its own. */
export function drawIcon(name: IconName, size: number, part: number, colour: string, behind = '', filled = false) {
  const { d, fill, ...line } = iconStroke({ name, filled }, colour)
  const stroke =
    'stroke' in line
      ? `stroke="${line.stroke}" stroke-width="${line.strokeWidth}" stroke-linecap="round" stroke-linejoin="round"`
      : ''
  const start = (size * (1 - part)) / 2
  const icon = `<g transform="translate(${start} ${start}) scale(${(size * part) / 24})"><path d="${d}" fill="${fill}" ${stroke}/></g>`
  return sharp(svg(size, size, behind + icon))
}
