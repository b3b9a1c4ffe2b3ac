import sharp from 'sharp'
import fluent from '@iconify-json/fluent-emoji/icons.json' with { type: 'json' }

const objects: Record<string, { body: string } | undefined> = fluent.icons

/** Soft walls and floors behind the objects, each from the light upper wall to the front of the floor. */
export const grounds = {
  sand: ['#F4EBDF', '#EBDECD', '#E0CFB9', '#D5C1A7'],
  sage: ['#E4EDE2', '#D3E0D1', '#C2D3C0', '#B2C6B1'],
  sky: ['#E2EEF8', '#CFE1F1', '#BCD3E8', '#A9C4DE'],
  lilac: ['#EDE8F7', '#DED6EF', '#CDC3E5', '#BDB1DA'],
  peach: ['#FDEBE0', '#F8D9C8', '#EFC6B0', '#E4B49B'],
  butter: ['#FDF5DC', '#F7E8BC', '#EDD79C', '#E2C783'],
  rose: ['#FBE7EB', '#F3D2DA', '#E8BFC9', '#DCACB8'],
  stone: ['#F0F1F3', '#E0E2E6', '#CFD2D8', '#BFC3CB'],
  mint: ['#DFF2EE', '#C7E5DF', '#B0D6CF', '#9CC7BF'],
  clay: ['#F3DDD1', '#E6C6B5', '#D6B09C', '#C69C86'],
} as const

export type Ground = keyof typeof grounds

export interface Look {
  /** Longest side, beside the other objects of the picture. */
  size?: number
  turn?: number
  flip?: boolean
  /** Turns the colours, in degrees. */
  hue?: number
  brightness?: number
  saturation?: number
}

/** Objects by their name in the set, the main one first. A number is the size alone. */
export type Objects = (string | [name: string, look: number | Look])[]

/** How far objects that the set draws aslant must turn to stand or lie on the floor. */
const stance: Record<string, number> = { guitar: -42, 'running-shoe': -38 }

export interface Layer {
  input: Buffer
  left: number
  top: number
}

export interface Box {
  left: number
  top: number
  width: number
  height: number
}

export const svg = (width: number, height: number, body: string) =>
  Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${body}</svg>`)

/** One object alone, cut to its edges and fitted into a square of `size`. */
export async function drawObject(name: string, size: number, look: Look = {}) {
  const body = objects[name]?.body
  if (!body) throw new Error(`The Fluent set has no object "${name}"`)
  const side = 1024
  const source = `<svg xmlns="http://www.w3.org/2000/svg" width="${side}" height="${side}" viewBox="0 0 32 32">${body}</svg>`
  let picture = sharp(Buffer.from(source)).modulate({
    hue: look.hue ?? 0,
    brightness: look.brightness ?? 1,
    saturation: look.saturation ?? 1,
  })
  if (look.flip) picture = sharp(await picture.png().toBuffer()).flop()
  if (look.turn) picture = sharp(await picture.png().toBuffer()).rotate(look.turn, { background: '#0000' })
  const trimmed = await sharp(await picture.png().toBuffer())
    .trim({ background: '#0000', threshold: 8 })
    .png()
    .toBuffer()
  const { data, info } = await sharp(trimmed)
    .resize({ width: Math.round(size), height: Math.round(size), fit: 'inside' })
    .png()
    .toBuffer({ resolveWithObject: true })
  return { input: data, width: info.width, height: info.height }
}

const shadowOf = ({ left, top, width, height }: Box) =>
  `<ellipse cx="${left + width / 2}" cy="${top + height - width * 0.015}" rx="${width * 0.6}" ry="${width * 0.11}" fill="url(#shadow)"/>`

const shadowPaint = `<radialGradient id="shadow"><stop offset="0" stop-color="#281E14" stop-opacity=".46"/>
  <stop offset=".55" stop-color="#281E14" stop-opacity=".17"/><stop offset="1" stop-color="#281E14" stop-opacity="0"/></radialGradient>`

/** Stands objects side by side inside a box, the smaller ones a little in front, with the shadows they throw. */
export async function arrange(group: Objects, box: Box): Promise<Layer[]> {
  const looks = group.map((item) => {
    const [name, look] = typeof item === 'string' ? [item, 1] : item
    return { name, turn: stance[name], ...(typeof look === 'number' ? { size: look } : look) }
  })
  const drawn = await Promise.all(looks.map((look) => drawObject(look.name, 1000 * (look.size ?? 1), look)))

  // The first stands in the middle, the next ones take turns at its right and left.
  const placed: (Box & { index: number })[] = []
  let right = 0
  let left = 0
  drawn.forEach(({ width, height }, index) => {
    const overlap = Math.min(width, drawn[0]?.width ?? width) * 0.12
    const x = index === 0 ? 0 : index % 2 ? right - overlap : left - width + overlap
    right = Math.max(right, x + width)
    left = Math.min(left, x)
    placed.push({ index, left: x, top: -height + (index ? 45 : 0), width, height })
  })
  const top = Math.min(...placed.map((object) => object.top))
  const bottom = Math.max(...placed.map((object) => object.top + object.height))
  const scale = Math.min(
    box.width / (right - left),
    box.height / (bottom - top),
    (Math.sqrt(box.width * box.height) * 0.92) / Math.sqrt((right - left) * (bottom - top)),
  )
  const startX = box.left + (box.width - (right - left) * scale) / 2
  const startY = box.top + box.height - (bottom - top) * scale

  const boxes = placed.map((object) => ({
    ...object,
    left: startX + (object.left - left) * scale,
    top: startY + (object.top - top) * scale,
    width: object.width * scale,
    height: object.height * scale,
  }))
  const width = Math.ceil(box.left * 2 + box.width)
  const height = Math.ceil(box.top + box.height * 1.3)
  const shadows = svg(width, height, `<defs>${shadowPaint}</defs>${boxes.map(shadowOf).join('')}`)
  const objectLayers = await Promise.all(
    boxes.map(async (object) => ({
      input: await sharp(drawn[object.index]?.input)
        .resize(Math.round(object.width), Math.round(object.height))
        .png()
        .toBuffer(),
      left: Math.round(object.left),
      top: Math.round(object.top),
    })),
  )
  return [{ input: shadows, left: 0, top: 0 }, ...objectLayers]
}

/** An object of a scene: the middle of its foot and its longest side, as parts of the picture's width and height. */
export type Placed = [name: string, x: number, foot: number, size: number, look?: Look]

/** Stands objects where a scene wants them, each with its shadow, in the order given. */
export async function place(scene: Placed[], width: number, height: number): Promise<Layer[]> {
  const drawn = await Promise.all(
    scene.map(async ([name, x, foot, size, look]) => {
      const object = await drawObject(name, size * width, { turn: stance[name], ...look })
      return {
        ...object,
        left: Math.round(x * width - object.width / 2),
        top: Math.round(foot * height - object.height),
      }
    }),
  )
  return drawn.flatMap((object) => [
    { input: svg(width, height, `<defs>${shadowPaint}</defs>${shadowOf(object)}`), left: 0, top: 0 },
    { input: object.input, left: object.left, top: object.top },
  ])
}

/** A wall and a floor in one colour, lit from the upper left. */
export function drawGround(ground: Ground, width: number, height: number, radius = 0) {
  const [wall, wallFoot, floor, front] = grounds[ground]
  return svg(
    width,
    height,
    `<defs><linearGradient id="ground" x2="0" y2="1"><stop stop-color="${wall}"/><stop offset=".6" stop-color="${wallFoot}"/>
      <stop offset=".76" stop-color="${floor}"/><stop offset="1" stop-color="${front}"/></linearGradient>
    <radialGradient id="light" cx=".25" cy=".08" r=".8"><stop stop-color="#fff" stop-opacity=".62"/>
      <stop offset=".8" stop-color="#fff" stop-opacity="0"/></radialGradient></defs>
    <rect width="${width}" height="${height}" rx="${radius}" fill="url(#ground)"/>
    <rect width="${width}" height="${height}" rx="${radius}" fill="url(#light)"/>`,
  )
}

/** A still of some objects, which stand in the upper three quarters: a price covers the lower left corner. */
export async function drawStill(ground: Ground, group: Objects, width = 600, height = 600, radius = 0) {
  const box = { left: width * 0.14, top: height * 0.11, width: width * 0.72, height: height * 0.64 }
  return sharp(drawGround(ground, width, height, radius)).composite(await arrange(group, box))
}
