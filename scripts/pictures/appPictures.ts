/*
 * Maps names to functions that draw the app's own pictures. Filling the tables draws nothing: the
 * caller runs a function when it wants the picture, and picks the file format itself. Larger
 * drawings lay objects over an SVG ground with sharp, which cuts, resizes and turns an image
 * before it lays others on top, whatever the order of the calls. A picture that must be cut or
 * turned as a whole is therefore written to a PNG buffer first and opened again. The keys of the
 * picture tables go unquoted into a generated module, so they must be valid identifiers.
 */
import sharp, { type Sharp } from 'sharp'
import {
  arrange,
  drawGround,
  drawObject,
  drawStill,
  place,
  svg,
  type Ground,
  type Objects,
  type Placed,
} from './drawing'
import { drawCardBrand, drawCompanyMark, drawIcon, drawLogo, drawSign, drawWords } from './marks'
import { drawScene } from './scenes'

/**
 * The result is a sharp pipeline that is not encoded yet, given at once or as a promise. The
 * caller awaits both alike.
 */
type Draw = () => Promise<Sharp> | Sharp

/** Fills the circle of a list that has nothing to show. */
const empty = (objects: Objects) => async () => {
  const size = 360
  // Centred across, with 66 pixels free on both sides, but a little high: 62 pixels stay free
  // above and 86 below.
  const box = { left: 66, top: 62, width: 228, height: 212 }
  return sharp(drawGround('stone', size, size)).composite(await arrange(objects, box))
}

/**
 * The icon has neither left nor top, so sharp centres it on the ground. It has to become a PNG
 * buffer first, since a layer cannot be another pipeline.
 */
const trouble = (icon: 'cloud-off' | 'wifi-off') => async () =>
  sharp(drawGround('stone', 360, 360)).composite([
    { input: await drawIcon(icon, 360, 0.4, '#121212').png().toBuffer() },
  ])

/** A wide panel for the top of a page. */
const panel = (ground: Ground, objects: Objects) => () => drawStill(ground, objects, 960, 600)

/**
 * Gives a square of 144 pixels whatever the shape of the object: "contain" keeps its proportions,
 * and the transparent background fills what is left over.
 */
const object = (name: string) => async () => {
  const { input } = await drawObject(name, 144)
  return sharp(input).resize(144, 144, { fit: 'contain', background: '#0000' })
}

/**
 * Returns a function, like the other helpers here, so that a row of the table can name a company
 * without drawing it yet.
 */
const company = (name: string) => () => drawCompanyMark(name, 120, 120)

/**
 * Touches all four edges of a drawing of 120 by 120, and fits no other size. That is why the
 * crown, drawn at 72, brings a circle of its own.
 */
const disc = (colour: string) => `<circle cx="60" cy="60" r="60" fill="${colour}"/>`

async function drawYelp() {
  const petal = `<path d="M60 54c-9-12-13-28-10-35 2-5 18-6 21-1 3 8-1 25-11 36z" fill="#fff"/>`
  // Five copies of one petal, a fifth of a turn (72 degrees) apart around the point 60, 62. Taking
  // off 10 tilts the whole star: the first petal stands at -10 degrees and the last at 278.
  const petals = [0, 72, 144, 216, 288].map((turn) => `<g transform="rotate(${turn - 10} 60 62)">${petal}</g>`)
  return sharp(svg(120, 120, disc('#D32323') + petals.join('')))
}

function drawInstagram() {
  const colours = ['#FEDA75', '#FA7E1E', '#D62976', '#962FBF', '#4F5BD5']
  // Five colours have four gaps, so the offsets run 0, 0.25, 0.5, 0.75 and 1. With another number
  // of colours the divisor must change too.
  const stops = colours.map((colour, index) => `<stop offset="${index / 4}" stop-color="${colour}"/>`)
  // The gradient climbs from the lower left (y1 is 1) to the upper right (y2 is 0), so the first
  // colour lies at the bottom.
  const ground = `<defs><linearGradient id="glow" x1=".1" y1="1" x2=".9" y2="0">${stops.join('')}</linearGradient></defs>
    <rect width="120" height="120" rx="32" fill="url(#glow)"/>`
  return drawIcon('brand-instagram', 120, 0.8, '#fff', ground)
}

/** Stands for a person without a picture. */
const drawNobody = () =>
  sharp(
    svg(
      180,
      180,
      `<rect width="180" height="180" fill="#E0E2E6"/><g fill="#8A919E"><circle cx="90" cy="70" r="31"/>
      <path d="M28 180c0-42 28-66 62-66s62 24 62 66z"/></g>`,
    ),
  )

async function drawPoweredByStripe() {
  const words = await drawWords('Powered by', 30, '#535353', '600SemiBold')
  // Trimming takes off the empty margin around the mark. Otherwise the height set below would
  // count the margin, and the letters would come out smaller than meant.
  const mark = await sharp(await (await drawCompanyMark('stripe', 600, 252)).png().toBuffer())
    .trim()
    .png()
    .toBuffer()
  // Only the height is fixed, so the width follows from the proportions of the mark. It is known
  // after drawing, which is why the info is asked for along with the data.
  const stripe = await sharp(mark).resize({ height: 44 }).png().toBuffer({ resolveWithObject: true })
  // The canvas is as wide as both parts and the gap of 14 between them: words of 200 and a mark of
  // 106 would make 320. The mark, 44 high, keeps 2 pixels free above and below in the 48.
  return sharp(svg(words.info.width + 14 + stripe.info.width, 48, '')).composite([
    { input: words.data, left: 0, top: 10 },
    { input: stripe.data, left: words.info.width + 14, top: 2 },
  ])
}

async function drawSoldOut() {
  const words = await drawWords('Sold Out', 42, '#FFFFFF')
  // The 48 is the left offset of 24 below, twice, so the stamp grows with its words and keeps them
  // in the middle.
  const [width, height] = [words.info.width + 48, 84]
  const stamp = `<rect width="${width}" height="${height}" rx="12" fill="#CC0000"/>`
  // Words and stamp are merged before the turn. In a single pipeline sharp would turn the bare
  // stamp and then lay the words on it level.
  const flat = await sharp(svg(width, height, stamp))
    .composite([{ input: words.data, left: 24, top: 21 }])
    .png()
    .toBuffer()
  // A negative angle turns anticlockwise. The canvas grows to hold the tilted stamp, and its new
  // corners are transparent.
  return sharp(flat).rotate(-30, { background: '#0000' })
}

/** Photos of things from the neighbourhood in four columns that run off both sides. */
async function drawCollage() {
  // The measures of the collage are in units of three pixels. Those of the table below stay
  // unscaled until a tile is placed or drawn.
  const scale = 3
  // Each column has its own start, so the gaps between tiles do not line up. A column must end
  // within the 296 units of the canvas: the first comes closest, at 150 + 10 + 132 = 292.
  const columns: [top: number, tiles: [Ground, string, height: number][]][] = [
    [
      0,
      [
        ['butter', 'guitar', 150],
        ['mint', 'potted-plant', 132],
      ],
    ],
    [
      14,
      [
        ['sky', 'bicycle', 112],
        ['peach', 'house-with-garden', 140],
      ],
    ],
    [
      2,
      [
        ['rose', 'bouquet', 132],
        ['sand', 'teapot', 126],
      ],
    ],
    [
      20,
      [
        ['sage', 'couch-and-lamp', 120],
        ['lilac', 'saxophone', 126],
      ],
    ],
  ]
  const layers = columns.flatMap(([start, tiles], column) => {
    let top = start
    // These callbacks run one after another up to their first await, so each tile finds the top
    // that the one before has moved on. In the second column the tiles start at 14 and at 14 + 112
    // + 10 = 136.
    return tiles.map(async ([ground, name, height]) => {
      // A column takes 122 units: a tile of 112 and a gap of 10. Within this callback the name
      // hides the imported function place.
      const place = { left: column * 122 * scale, top: top * scale }
      // Must stay ahead of the await below. After it, the tiles of a column would all read the
      // same top and cover each other.
      top += height + 10
      return {
        ...place,
        input: await (await drawStill(ground, [name], 112 * scale, height * scale, 48)).png().toBuffer(),
      }
    })
  })
  // Four tiles of 112 and three gaps of 10 make the 478.
  const whole = sharp(svg(478 * scale, 296 * scale, '')).composite(await Promise.all(layers))
  // Cuts 44 units from either side (44 + 390 + 44 = 478), so the outer columns lose part of their
  // tiles. Without the buffer, the cut would apply to the empty canvas before the tiles were on
  // it.
  return sharp(await whole.png().toBuffer()).extract({
    left: 44 * scale,
    top: 0,
    width: 390 * scale,
    height: 296 * scale,
  })
}

/** A white page that ends in a pale row of houses, behind the account forms. */
async function drawAccountGround() {
  const [width, height] = [780, 1688]
  const houses: Placed[] = [
    ['evergreen-tree', 0.06, 0.945, 0.16],
    ['house', 0.22, 0.95, 0.2],
    ['deciduous-tree', 0.42, 0.945, 0.17],
    ['houses', 0.66, 0.95, 0.26],
    ['evergreen-tree', 0.92, 0.945, 0.17],
  ]
  // The houses get a transparent layer of their own, so that the fading below leaves the page
  // behind them alone.
  const street = sharp(svg(width, height, '')).composite(await place(houses, width, height))
  // Multiplies red, green and blue by 1 and opacity by 0.3, so a solid 255 falls to about 77. Four
  // factors need four channels, hence ensureAlpha.
  const pale = await sharp(await street.png().toBuffer())
    .ensureAlpha()
    .linear([1, 1, 1, 0.3], [0, 0, 0, 0])
    .png()
    .toBuffer()
  // Stays white down to 60 per cent of the height and then shades into pale blue. The strip of
  // ground rises from 1600 at the edges to 1575 in the middle.
  const ground = `<defs><linearGradient id="page" x2="0" y2="1"><stop stop-color="#fff"/><stop offset=".6" stop-color="#fff"/>
      <stop offset="1" stop-color="#E3F2FD"/></linearGradient></defs><rect width="100%" height="100%" fill="url(#page)"/>
    <path d="M0 1600Q390 1550 780 1600V1688H0z" fill="#D5E8F7"/>`
  // The layer is as large as the page, so it needs no position.
  return sharp(svg(width, height, ground)).composite([{ input: pale }])
}

/** People of many trades, who stand behind the lower edge. */
async function drawHiring() {
  const people: Placed[] = [
    ['houses', 0.14, 0.82, 0.24],
    ['office-building', 0.85, 0.84, 0.2],
    ['man-cook-medium-dark', 0.17, 1, 0.25],
    ['woman-mechanic-light', 0.83, 1, 0.25],
    ['woman-office-worker-dark', 0.37, 1, 0.28],
    ['man-construction-worker-medium', 0.62, 1, 0.28],
  ]
  return drawScene({ sky: 'day', objects: people })
}

/** A street with things for sale. Screens cut its sky to the room they have, and put the logo between the clouds. */
async function drawStreet() {
  const [width, height] = [900, 1000]
  // Drawn around its own origin. The shift stands before the scale in the attribute, so x and y
  // are pixels of the canvas at any size of cloud.
  const cloud = (x: number, y: number, scale: number) =>
    `<g transform="translate(${x} ${y}) scale(${scale})" fill="#fff" opacity=".8"><rect x="-80" y="-14" width="160" height="44" rx="22"/>
      <circle cx="-22" cy="-14" r="38"/><circle cx="28" cy="-6" r="28"/></g>`
  // SVG paints in the order of writing: the sky, the clouds, two hills and the road. Each strip of
  // land hides the lower part of the one before, so their order matters.
  const land = `<defs><linearGradient id="air" x2="0" y2="1"><stop stop-color="#BFE0F7"/><stop offset=".5" stop-color="#E3F1FA"/>
      <stop offset=".8" stop-color="#FBF6E9"/></linearGradient></defs><rect width="100%" height="100%" fill="url(#air)"/>
    ${cloud(110, 330, 1.1)}${cloud(800, 130, 0.8)}${cloud(790, 450, 0.95)}
    <path d="M0 790Q200 700 430 770T900 740V1000H0z" fill="#B9D8A6"/><path d="M0 850Q450 790 900 850V1000H0z" fill="#9CC58C"/>
    <path d="M0 925Q450 870 900 925V1000H0z" fill="#EFE6D4"/>`
  const street: Placed[] = [
    ['evergreen-tree', 0.08, 0.85, 0.18],
    ['deciduous-tree', 0.91, 0.86, 0.19],
    ['houses', 0.26, 0.85, 0.24],
    ['house', 0.74, 0.85, 0.2],
    ['house-with-garden', 0.51, 0.87, 0.26],
    ['package', 0.1, 0.97, 0.07],
    ['bicycle', 0.27, 0.97, 0.19],
    ['guitar', 0.56, 0.975, 0.12],
    ['couch-and-lamp', 0.71, 0.975, 0.17],
    ['potted-plant', 0.87, 0.975, 0.1],
  ]
  return sharp(svg(width, height, land)).composite(await place(street, width, height))
}

/** A bench between two trees, in lines of the app's blue. */
function drawPark() {
  const sun =
    '<circle cx="84" cy="22" r="7"/><path d="M84 9v2M84 33v2M71 22h2M95 22h2M75 13l1.4 1.4M91.6 29.6L93 31M93 13l-1.4 1.4M76.4 29.6L75 31"/>'
  // The pale fill of the crown overrides the group's "none". The trunk comes second, so that its
  // lines show on top of the crown.
  const oak = `<path fill="#E3F2FD" d="M20 68a13 13 0 0 1-5-24a12 12 0 0 1 8-16a12 12 0 0 1 22 1a12 12 0 0 1 6 17a12 12 0 0 1-6 22z"/>
    <path d="M32 102V48M32 62l8-7M32 56l-6-5"/>`
  const fir = '<path fill="#E3F2FD" d="M101 46l9 16h-4l8 14h-5l7 12H86l7-12h-5l8-14h-4z"/><path d="M101 88v14"/>'
  const bench = `<rect x="46" y="76" width="32" height="8" rx="2" fill="#E3F2FD"/><path d="M43 91h38M51 84v18M73 84v18"/>`
  const ground = '<path d="M6 102h110M24 110h22M58 110h8M78 110h22"/>'
  // Set once on the group and inherited by the shapes in it. The width is scaled as well: 2.2
  // becomes 8.8 pixels.
  const lines = 'fill="none" stroke="#006AF7" stroke-width="2.2" stroke-linecap="round" stroke-linejoin="round"'
  // The shapes are laid out on a square of 120, which the scale of 4 brings to 480.
  return sharp(svg(480, 480, `<g transform="scale(4)" ${lines}>${sun}${oak}${fir}${bench}${ground}</g>`))
}

/** The pictures that screens name through `AppImages`. */
export const appPictures: Record<string, Draw> = {
  newLogo1: drawLogo,
  vicinora: () => drawSign(144, 1, 'round'),
  premium: () => drawIcon('crown', 72, 0.66, '#FFBB33', '<circle cx="36" cy="36" r="36" fill="#121212"/>', true),
  soldOut: drawSoldOut,
  user: drawNobody,

  visa: () => drawCardBrand('visa'),
  mastercard: () => drawCardBrand('mastercard'),
  americanExpress: () => drawCardBrand('amex'),
  discover: () => drawCardBrand('discover'),
  poweredByStripe: drawPoweredByStripe,

  google: company('google-icon'),
  apple: company('apple'),
  fb: company('facebook'),
  instagram: drawInstagram,
  tiktok: company('tiktok-icon'),
  whatsapp: company('whatsapp-icon'),
  x: company('x'),
  linkedin: company('linkedin-icon'),
  messenger: company('messenger'),
  yelp: drawYelp,
  text: () => drawIcon('message-circle', 120, 0.56, '#fff', disc('#00AB66'), true),
  copy: () => drawIcon('copy', 120, 0.5, '#fff', disc('#535353')),

  loginCollage: drawCollage,
  loginbackground1: drawAccountGround,
  street: drawStreet,
  park: drawPark,
  secure: panel('sky', ['mobile-phone', ['locked', 0.6]]),
  security: object('shield'),
  checkmark: panel('mint', ['check-mark-button', ['party-popper', 0.75]]),
  paymentSuccess: panel('mint', ['credit-card', ['check-mark-button', 0.5]]),
  paymentDenied: panel('rose', ['credit-card', ['cross-mark-button', { size: 0.5, hue: 225 }]]),
  jobHire: drawHiring,
  onlineDeal: panel('butter', ['laptop', ['label', 0.5]]),
  deleteAccount: object('wastebasket'),

  profileImage: object('identification-card'),
  urlImage: object('link'),

  premiumMembership: object('crown'),
  moreVisibility: object('eyes'),
  unlimitedListings: object('label'),
  boost: object('rocket'),
  leads: object('magnet'),
  contactForm: object('envelope-with-arrow'),
  freeText: object('memo'),
  businessProfile: object('convenience-store'),
  call: object('telephone-receiver'),

  noProducts: empty(['basket']),
  noPosts: empty(['newspaper', ['hot-beverage', 0.5]]),
  noEvents: empty(['tear-off-calendar']),
  noDeals: empty(['label']),
  noJobs: empty(['briefcase']),
  noCommunities: empty(['houses']),
  noPages: empty(['convenience-store']),
  noOrders: empty(['package']),
  noOffers: empty(['handshake']),
  noNotifications: empty(['bell']),
  noResults: empty(['magnifying-glass-tilted-left']),
  noPeople: empty(['waving-hand']),
  chatImage: empty([['speech-balloon', { brightness: 0.88, saturation: 2.4 }]]),
  failed: trouble('cloud-off'),
  offline: trouble('wifi-off'),
}

/**
 * Only a soft white glow lies behind the objects. It fades to nothing at its rim, and the rest
 * stays transparent, so the colour of the screen shows through.
 */
const introSlide = (objects: Placed[]) => async () => {
  const [width, height] = [1080, 700]
  const glow = `<defs><radialGradient id="glow"><stop stop-color="#fff" stop-opacity=".9"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient></defs>
    <ellipse cx="540" cy="390" rx="520" ry="300" fill="url(#glow)"/>`
  return sharp(svg(width, height, glow)).composite(await place(objects, width, height))
}

/** The slides that present the app, on the light blue of their screen. */
export const introPictures: Record<string, Draw> = {
  marketplace: introSlide([
    ['couch-and-lamp', 0.34, 0.78, 0.4],
    ['bicycle', 0.74, 0.82, 0.34],
    ['guitar', 0.53, 0.9, 0.27],
    ['package', 0.24, 0.94, 0.17],
    ['label', 0.83, 0.93, 0.13],
  ]),
  neighbourhood: introSlide([
    ['deciduous-tree', 0.14, 0.78, 0.25],
    ['ferris-wheel', 0.83, 0.78, 0.32],
    ['houses', 0.45, 0.82, 0.42],
    ['circus-tent', 0.72, 0.93, 0.2],
    ['hot-beverage', 0.28, 0.95, 0.12],
  ]),
  posts: introSlide([
    ['framed-picture', 0.27, 0.76, 0.3],
    ['clapper-board', 0.74, 0.78, 0.3],
    ['camera', 0.5, 0.9, 0.36],
    ['artist-palette', 0.21, 0.95, 0.18],
    ['video-game', 0.81, 0.95, 0.18],
  ]),
}

const still = (ground: Ground, name: string) => () => drawStill(ground, [name], 240, 240)

/** What the screens with sample records show. */
export const samplePictures: Record<string, Draw> = {
  car: still('sage', 'automobile'),
  handsfree: still('butter', 'headphone'),
  mobile: still('stone', 'mobile-phone'),
  watch: still('sand', 'watch'),
  tv: still('rose', 'television'),
  bag: still('lilac', 'handbag'),
  wallet: still('mint', 'purse'),
}

/**
 * These keys serve only as file names, for PNG files, so they may hold hyphens.
 */
export const appIcons: Record<string, Draw> = {
  // Leaves no alpha channel, which the App Store does not accept in an app icon. The other icons
  // keep theirs.
  icon: () => drawSign(1024, 0.86, 'full').removeAlpha(),
  'adaptive-icon': () => drawSign(1024, 0.62, 'none'),
  'notification-icon': () => drawSign(96, 1.1, 'none'),
  favicon: () => drawSign(96, 1, 'round'),
  splash: () => drawSign(800, 0.58, 'round'),
}
