import sharp from 'sharp'
import { grounds, place, svg, type Ground, type Placed } from './drawing'

const width = 960

const skies = {
  day: { sky: ['#BFE0F7', '#E3F1FA', '#FBF6E9'], hills: ['#B9D8A6', '#9CC58C', '#84B277'] },
  morning: { sky: ['#F9D9C4', '#FBE9D6', '#FFF7E6'], hills: ['#CFDDB2', '#B3CB98', '#98B783'] },
  dusk: { sky: ['#232C5C', '#5C4F8C', '#E7A98B'], hills: ['#3E5A4E', '#46664F', '#2F4A3B'] },
  winter: { sky: ['#27365F', '#5D78A6', '#C9D8EA'], hills: ['#D5E0EE', '#E6EDF6', '#F5F8FC'] },
} as const

export interface Scene {
  sky: keyof typeof skies
  /** A string of lights across the sky. */
  lights?: boolean
  objects: Placed[]
}

const night = { brightness: 0.72, saturation: 0.9 }

/** Wide pictures for events and posts. */
export const scenes: Record<string, Scene> = {
  'courtyard-jazz': {
    sky: 'dusk',
    lights: true,
    objects: [
      ['deciduous-tree', 0.1, 0.84, 0.3, night],
      ['deciduous-tree', 0.9, 0.85, 0.27, night],
      ['house-with-garden', 0.5, 0.79, 0.27, night],
      ['saxophone', 0.29, 0.9, 0.16],
      ['guitar', 0.52, 0.95, 0.19],
      ['long-drum', 0.72, 0.92, 0.14],
    ],
  },
  'plant-swap': {
    sky: 'day',
    objects: [
      ['house', 0.18, 0.76, 0.24],
      ['deciduous-tree', 0.86, 0.8, 0.27],
      ['sunflower', 0.36, 0.9, 0.17],
      ['potted-plant', 0.53, 0.93, 0.21],
      ['seedling', 0.69, 0.92, 0.12],
      ['cactus', 0.83, 0.94, 0.13],
    ],
  },
  'repair-cafe': {
    sky: 'morning',
    objects: [
      ['houses', 0.78, 0.77, 0.26],
      ['deciduous-tree', 0.1, 0.8, 0.24],
      ['bicycle', 0.37, 0.92, 0.3],
      ['toolbox', 0.64, 0.93, 0.15],
      ['wrench', 0.79, 0.94, 0.1],
    ],
  },
  'farmers-market': {
    sky: 'day',
    objects: [
      ['evergreen-tree', 0.07, 0.78, 0.19],
      ['circus-tent', 0.24, 0.8, 0.28],
      ['tractor', 0.8, 0.81, 0.2],
      ['basket', 0.47, 0.92, 0.18],
      ['tomato', 0.6, 0.93, 0.08],
      ['carrot', 0.68, 0.94, 0.1],
      ['bread', 0.8, 0.95, 0.13],
    ],
  },
  'morning-run': {
    sky: 'morning',
    objects: [
      ['evergreen-tree', 0.08, 0.79, 0.2],
      ['deciduous-tree', 0.26, 0.77, 0.2],
      ['evergreen-tree', 0.9, 0.8, 0.22],
      ['woman-running-dark', 0.3, 0.92, 0.23],
      ['man-running-medium', 0.53, 0.95, 0.23],
      ['woman-running-light', 0.75, 0.92, 0.22],
    ],
  },
  'park-yoga': {
    sky: 'morning',
    objects: [
      ['deciduous-tree', 0.14, 0.8, 0.27],
      ['deciduous-tree', 0.87, 0.79, 0.24],
      ['person-in-lotus-position-medium-dark', 0.27, 0.92, 0.22],
      ['woman-in-lotus-position-light', 0.51, 0.95, 0.23],
      ['man-in-lotus-position-medium', 0.75, 0.92, 0.22],
    ],
  },
  'pizza-evening': {
    sky: 'dusk',
    lights: true,
    objects: [
      ['houses', 0.18, 0.79, 0.27, night],
      ['deciduous-tree', 0.9, 0.84, 0.27, night],
      ['pizza', 0.46, 0.93, 0.2],
      ['green-salad', 0.65, 0.94, 0.13],
      ['wine-glass', 0.77, 0.93, 0.12],
    ],
  },
  'summer-fair': {
    sky: 'day',
    objects: [
      ['ferris-wheel', 0.22, 0.81, 0.34],
      ['circus-tent', 0.78, 0.81, 0.3],
      ['carousel-horse', 0.47, 0.93, 0.2],
      ['popcorn', 0.63, 0.94, 0.11],
      ['balloon', 0.33, 0.7, 0.08],
    ],
  },
  'yard-sale': {
    sky: 'day',
    objects: [
      ['house-with-garden', 0.24, 0.82, 0.36],
      ['deciduous-tree', 0.92, 0.79, 0.22],
      ['chair', 0.48, 0.92, 0.15],
      ['television', 0.62, 0.93, 0.14],
      ['bicycle', 0.79, 0.94, 0.2],
      ['package', 0.36, 0.95, 0.09],
    ],
  },
  'street-football': {
    sky: 'day',
    objects: [
      ['houses', 0.16, 0.77, 0.25],
      ['goal-net', 0.78, 0.85, 0.26],
      ['deciduous-tree', 0.95, 0.79, 0.2],
      ['soccer-ball', 0.47, 0.94, 0.14],
      ['trophy', 0.3, 0.92, 0.12],
    ],
  },
  'winter-market': {
    sky: 'winter',
    lights: true,
    objects: [
      ['houses', 0.2, 0.8, 0.29],
      ['christmas-tree', 0.82, 0.86, 0.27],
      ['snowman', 0.44, 0.92, 0.18],
      ['wrapped-gift', 0.6, 0.94, 0.1],
      ['hot-beverage', 0.3, 0.95, 0.08],
    ],
  },
  'star-watching': {
    sky: 'dusk',
    objects: [
      ['evergreen-tree', 0.08, 0.83, 0.24, night],
      ['evergreen-tree', 0.92, 0.84, 0.27, night],
      ['crescent-moon', 0.78, 0.3, 0.09],
      ['tent', 0.3, 0.91, 0.24],
      ['telescope', 0.55, 0.94, 0.19],
      ['fire', 0.73, 0.94, 0.09],
    ],
  },
}

/** Lamps along a cable that hangs between three points. */
function stringOfLights(height: number) {
  const spans = [
    [0, 0.15, 0.27, 0.26, 0.54, 0.09],
    [0.54, 0.09, 0.78, 0.27, 1, 0.17],
  ] as const
  return spans
    .map(([x0, y0, x1, y1, x2, y2]) => {
      const at = (t: number) => {
        const [a, b, c] = [(1 - t) ** 2, 2 * t * (1 - t), t ** 2]
        return [(a * x0 + b * x1 + c * x2) * width, (a * y0 + b * y1 + c * y2) * height]
      }
      const lamps = [1, 2, 3, 4, 5, 6, 7].map((step) => {
        const [x = 0, y = 0] = at(step / 8)
        return `<circle cx="${x}" cy="${y + 5}" r="46" fill="url(#glow)"/><circle cx="${x}" cy="${y + 7}" r="8" fill="#FFF1CC"/>`
      })
      const cable = `M${x0 * width} ${y0 * height}Q${x1 * width} ${y1 * height} ${x2 * width} ${y2 * height}`
      return `<path d="${cable}" fill="none" stroke="#0E1530" stroke-width="3.5"/>${lamps.join('')}`
    })
    .join('')
}

const clouds = [
  [250, 120, 1],
  [700, 90, 1.25],
  [520, 210, 0.7],
]
  .map(
    ([x, y, scale]) => `<g transform="translate(${x} ${y}) scale(${scale})" fill="#fff" opacity=".75">
      <rect x="-72" y="-6" width="144" height="36" rx="18"/><circle cx="-22" cy="-4" r="27"/><circle cx="20" cy="-14" r="35"/></g>`,
  )
  .join('')

const fade = (id: string, colours: readonly string[]) =>
  `<linearGradient id="${id}" x2="0" y2="1">${colours
    .map((colour, index) => `<stop offset="${index / (colours.length - 1)}" stop-color="${colour}"/>`)
    .join('')}</linearGradient>`

export async function drawScene({ sky, lights, objects }: Scene) {
  const height = 600
  const { sky: air, hills } = skies[sky]
  const [far, near, front] = hills
  const backdrop = svg(
    width,
    height,
    `<defs>${fade('air', air)}${fade('far', [far, near])}${fade('near', [near, front])}
      <radialGradient id="glow"><stop stop-color="#FFCF70" stop-opacity=".85"/><stop offset=".45" stop-color="#FFB84D" stop-opacity=".25"/>
        <stop offset="1" stop-color="#FFB84D" stop-opacity="0"/></radialGradient></defs>
    <rect width="100%" height="76%" fill="url(#air)"/>
    ${lights || sky === 'dusk' ? '' : clouds}
    <path d="M0 430Q200 340 430 410T960 380V600H0z" fill="url(#far)"/>
    <path d="M0 470Q480 405 960 470V600H0z" fill="url(#near)"/>
    ${lights ? stringOfLights(height) : ''}`,
  )
  return sharp(backdrop).composite(await place(objects, width, height))
}

export interface ShopFront {
  wall: Ground
  awning: string
  /** What stands in the window, and what stands in front of the shop. */
  window: string[]
  outside: string
}

export const shopFronts: Record<string, ShopFront> = {
  bakery: { wall: 'peach', awning: '#C8553D', window: ['bread', 'croissant', 'pretzel'], outside: 'potted-plant' },
  pottery: { wall: 'sand', awning: '#2F6F73', window: ['teapot', 'amphora', 'honey-pot'], outside: 'cactus' },
  'bike-shop': { wall: 'sky', awning: '#2B4C7E', window: ['kick-scooter', 'wheel', 'toolbox'], outside: 'bicycle' },
  florist: { wall: 'mint', awning: '#B5446E', window: ['tulip', 'bouquet', 'hyacinth'], outside: 'sunflower' },
  bookshop: {
    wall: 'clay',
    awning: '#3D5A40',
    window: ['books', 'open-book', 'globe-showing-americas'],
    outside: 'potted-plant',
  },
  'coffee-bar': { wall: 'butter', awning: '#6B4A3A', window: ['hot-beverage', 'cupcake', 'teapot'], outside: 'chair' },
  'toy-shop': { wall: 'lilac', awning: '#D9822B', window: ['teddy-bear', 'robot', 'rocket'], outside: 'balloon' },
  'clothes-shop': { wall: 'rose', awning: '#4A4E7C', window: ['dress', 'coat', 'womans-hat'], outside: 'potted-plant' },
  'music-shop': { wall: 'stone', awning: '#8C2F39', window: ['violin', 'trumpet', 'accordion'], outside: 'long-drum' },
  grocer: { wall: 'sage', awning: '#3F7D4E', window: ['pineapple', 'red-apple', 'grapes'], outside: 'basket' },
  barber: { wall: 'sky', awning: '#B23A48', window: ['mirror', 'scissors', 'lotion-bottle'], outside: 'barber-pole' },
  'garden-centre': {
    wall: 'butter',
    awning: '#4B7F52',
    window: ['seedling', 'rose', 'cactus'],
    outside: 'deciduous-tree',
  },
}

/** The front of a shop: a striped awning over a lit window, a door, and a pavement. */
export async function drawShopFront({ wall, awning, window, outside }: ShopFront) {
  const height = 480
  const [light, middle, shade, floor] = grounds[wall]
  const stripes = Array.from({ length: 14 }, (_, index) => {
    const x = 70 + index * 42
    const colour = index % 2 ? '#FFFDF8' : awning
    return `<path d="M${x} 96h42v74a21 21 0 0 1-42 0z" fill="${colour}"/>`
  })
  const backdrop = svg(
    width,
    height,
    `<defs>${fade('wall', [light, middle])}${fade('glass', ['#FFF6DF', '#FCE6BC'])}${fade('door', [awning, awning])}
      ${fade('street', [shade, floor])}
      <linearGradient id="fall" x2="0" y2="1"><stop stop-color="#000" stop-opacity=".2"/><stop offset="1" stop-color="#000" stop-opacity="0"/></linearGradient>
      <radialGradient id="sun" cx=".2" cy="0" r=".9"><stop stop-color="#fff" stop-opacity=".6"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient></defs>
    <rect width="960" height="410" fill="url(#wall)"/><rect width="960" height="410" fill="url(#sun)"/>
    <rect y="404" width="960" height="76" fill="url(#street)"/><rect y="404" width="960" height="5" fill="#000" opacity=".08"/>
    <rect x="40" y="52" width="880" height="30" rx="6" fill="${awning}"/><rect x="40" y="52" width="880" height="10" rx="5" fill="#fff" opacity=".18"/>
    <rect x="82" y="150" width="564" height="222" rx="10" fill="#FFFDF8"/><rect x="94" y="150" width="540" height="210" rx="6" fill="url(#glass)"/>
    <path d="M150 360 260 150h70L220 360zM290 360 400 150h24L314 360z" fill="#fff" opacity=".35"/>
    <rect x="74" y="366" width="580" height="16" rx="4" fill="${shade}"/><rect x="94" y="160" width="540" height="50" fill="url(#fall)"/>
    <rect x="694" y="122" width="150" height="284" rx="10" fill="#FFFDF8"/><rect x="704" y="132" width="130" height="274" rx="6" fill="url(#door)"/>
    <rect x="722" y="152" width="94" height="130" rx="6" fill="url(#glass)"/><circle cx="816" cy="312" r="7" fill="#F7D58B"/>
    ${stripes.join('')}<rect x="70" y="96" width="588" height="26" fill="#fff" opacity=".14"/>`,
  )
  const objects: Placed[] = [
    ...window.map((name, index): Placed => [name, 0.2 + index * 0.18, 0.748, 0.125]),
    [outside, 0.925, 0.925, 0.13],
  ]
  return sharp(backdrop).composite(await place(objects, width, height))
}
