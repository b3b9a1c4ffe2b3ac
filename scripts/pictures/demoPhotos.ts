/*
 * Lists the pictures of the demo neighbourhood and builds the source text of a module that names
 * their files. The tables at the top say what each picture shows, and the functions below them
 * turn a row into a sharp pipeline. demoPhotos joins the two: it pairs each file with a function
 * that draws it later, and puts the same file name into the module. Nothing is drawn until the
 * caller runs those functions, and the caller also writes the files and the module.
 */
import sharp, { type Sharp } from 'sharp'
import { arrange, drawGround, drawObject, drawStill, type Ground, type Objects } from './drawing'
import { products, type ProductRow } from './products'
import { drawScene, drawShopFront, scenes, shopFronts } from './scenes'

/**
 * The files are numbered by position: the first row becomes people/01.webp. A row added in the
 * middle renames the portraits after it, so new ones belong at the end.
 */
const portraits: [name: string, ground: Ground][] = [
  ['woman-curly-hair-medium-dark', 'peach'],
  ['man-beard-light', 'mint'],
  ['woman-white-hair-light', 'lilac'],
  ['man-curly-hair-dark', 'sand'],
  ['woman-with-headscarf-medium', 'sky'],
  ['man-bald-medium-dark', 'butter'],
  ['woman-red-hair-light', 'sage'],
  ['man-medium', 'rose'],
  ['woman-dark', 'mint'],
  ['old-man-light', 'sky'],
  ['woman-medium-light', 'butter'],
  ['man-wearing-turban-medium', 'stone'],
  ['woman-blonde-hair-light', 'rose'],
  ['man-red-hair-light', 'lilac'],
  ['old-woman-medium', 'sage'],
  ['man-white-hair-medium-light', 'clay'],
  ['person-curly-hair-medium', 'sky'],
  ['man-dark', 'peach'],
  ['woman-curly-hair-dark', 'butter'],
  ['man-blonde-hair-light', 'sand'],
  ['woman-bald-medium', 'mint'],
  ['person-beard-medium-dark', 'lilac'],
  ['woman-medium', 'clay'],
  ['man-light', 'sage'],
]

/** Wide pictures for offers of the shops. */
const deals: Record<string, [Ground, Objects]> = {
  'warm-bread': ['peach', ['bread', ['croissant', 0.6], ['baguette-bread', 0.8]]],
  'coffee-and-cake': ['butter', ['shortcake', ['hot-beverage', 0.7]]],
  'bike-check': ['sky', ['bicycle', ['toolbox', 0.45]]],
  'spring-flowers': ['rose', ['bouquet', ['tulip', 0.7]]],
  'pizza-for-two': ['sage', ['pizza', ['wine-glass', 0.75]]],
  'guitar-lessons': ['lilac', ['guitar', ['musical-score', 0.55]]],
  'new-haircut': ['mint', ['scissors', ['barber-pole', 0.9]]],
  'ice-cream': ['sky', ['ice-cream', ['soft-ice-cream', 0.9]]],
}

/** What people show in their posts. */
const posts: Record<string, [Ground, Objects]> = {
  'seedling-pot': ['sage', ['seedling']],
  'ripe-tomato': ['peach', ['tomato']],
  'garden-house': ['butter', ['house-with-garden']],
  'lost-gloves': ['sky', ['gloves']],
  'warm-loaves': ['clay', ['bread', ['baguette-bread', 0.85]]],
  'crooked-croissants': ['butter', [['croissant', { turn: -12 }]]],
  'shy-cat': ['lilac', ['cat']],
  'doorstep-cake': ['rose', ['shortcake', ['lemon', 0.5]]],
  'round-birthday': ['mint', ['birthday-cake', ['balloon', 0.75]]],
  'new-hens': ['sage', ['chicken', ['hatching-chick', 0.6]]],
  'old-piano': ['stone', ['musical-keyboard']],
  'chili-pot': ['peach', ['pot-of-food', ['hot-pepper', 0.6]]],
  'chess-pieces': ['sand', ['chess-pawn', ['chess-pawn', { size: 0.75, brightness: 1.5 }]]],
  'tower-owl': ['lilac', ['owl']],
  'note-in-a-book': ['sky', ['open-book', ['love-letter', 0.45]]],
  'autumn-finds': ['clay', ['maple-leaf', ['mushroom', 0.6], ['fallen-leaf', 0.6]]],
  'river-canoe': ['sky', ['canoe']],
  'window-flowers': ['butter', ['sunflower', ['tulip', 0.7]]],
}

/** Square ads with what they say. */
const adverts: Record<string, [Ground, Objects, string]> = {
  'warm-bread': ['peach', ['bread', ['croissant', 0.6]], 'Warm bread\nfrom seven'],
  'bike-check': ['sky', ['bicycle'], 'Spring check for\nevery bike'],
  'first-tulips': ['rose', ['bouquet'], 'The first tulips\nare in'],
  'coffee-and-cake': ['butter', ['shortcake', ['hot-beverage', 0.6]], 'Cake o’clock,\nevery day'],
  'guitar-lessons': ['lilac', ['guitar'], 'Your first chord\nin an hour'],
  'ice-cream': ['mint', ['soft-ice-cream'], 'Six new\nflavours'],
}

/** One mark for each category that people choose from. */
const categoryMarks: Record<string, string> = {
  home: 'couch-and-lamp',
  kitchen: 'cooking',
  electronics: 'laptop',
  toys: 'teddy-bear',
  garden: 'potted-plant',
  clothing: 't-shirt',
  shoesAndBags: 'handbag',
  sports: 'soccer-ball',
  vehicles: 'automobile',
  bikes: 'bicycle',
  books: 'books',
  music: 'guitar',
  handmade: 'artist-palette',
  food: 'red-apple',
  baby: 'baby-bottle',
  pets: 'dog-face',
  tools: 'hammer-and-wrench',
  deals: 'label',
  jobs: 'briefcase',
  community: 'houses',
  health: 'stethoscope',
  beauty: 'lotion-bottle',
  education: 'graduation-cap',
  services: 'toolbox',
  art: 'framed-picture',
  restaurants: 'fork-and-knife-with-plate',
  coffee: 'hot-beverage',
  family: 'teddy-bear',
  technology: 'mobile-phone',
}

async function drawPortrait(name: string, ground: Ground) {
  const size = 320
  const head = await drawObject(name, size * 0.74)
  // Sharp takes whole pixels only, hence the rounding. A head 200 wide gets 60 on either side.
  const left = Math.round((size - head.width) / 2)
  // Puts 56 per cent of the free height above the head, so it sits slightly low: a head 220 high
  // leaves 100, of which 56 go above it.
  return sharp(drawGround(ground, size, size)).composite([
    { input: head.input, left, top: Math.round((size - head.height) * 0.56) },
  ])
}

async function drawMark(name: string) {
  const size = 144
  const { input } = await drawObject(name, size * 0.94)
  // Scales the object until its longer side fills the square, and leaves the rest transparent.
  return sharp(input).resize(size, size, { fit: 'contain', background: '#0000' })
}

/** Posts cut their pictures to all shapes, so that the objects stand in the middle. */
async function drawPostPhoto([ground, objects]: [Ground, Objects]) {
  const size = 640
  // Leaves 17 per cent free on both sides, 20 above and 22 below.
  const box = { left: size * 0.17, top: size * 0.2, width: size * 0.66, height: size * 0.58 }
  return sharp(drawGround(ground, size, size)).composite(await arrange(objects, box))
}

async function drawAdvert([ground, objects, headline]: [Ground, Objects, string]) {
  const size = 480
  // The headline is read as Pango markup, so an ampersand or a "<" in it would have to be escaped.
  // Its line breaks are kept, and lines wider than 408 pixels wrap. The path of the font is
  // relative, so the script has to run from the root of the project.
  const text = sharp({
    text: {
      text: `<span foreground="#121212">${headline}</span>`,
      font: 'Open Sans Bold 14',
      fontfile: 'node_modules/@expo-google-fonts/open-sans/700Bold/OpenSans_700Bold.ttf',
      width: size - 72,
      dpi: 210,
      rgba: true,
    },
  })
  // Starts at about 173 pixels. The headline starts at 32, so one higher than about 140 would run
  // into the objects.
  const box = { left: size * 0.1, top: size * 0.36, width: size * 0.68, height: size * 0.48 }
  // The headline comes last and so lies above the objects. Its 36 on the left is half of the 72
  // taken from its width.
  return sharp(drawGround(ground, size, size)).composite([
    ...(await arrange(objects, box)),
    { input: await text.png().toBuffer(), left: 36, top: 32 },
  ])
}

/** A product from its front, from the other side, and close enough to see how it is made. */
async function drawView([, ground, objects]: ProductRow, view: number) {
  const still = await drawStill(ground, objects)
  if (view === 0) return still
  // Encoded first, so that mirroring and cutting work on the finished picture with its objects.
  const whole = sharp(await still.png().toBuffer())
  // The cut needs a still at least 552 wide and 534 high, or sharp fails. At a width of 600 it
  // leaves 48 on both sides, so mirroring does not shift it.
  if (view === 1) return whole.flop().extract({ left: 48, top: 30, width: 504, height: 504 }).resize(600)
  // A square of 300 is enlarged to 600, so details appear at twice their size.
  return whole.extract({ left: 150, top: 130, width: 300, height: 300 }).resize(600)
}

/** The drawings of the demo neighbourhood, and the table from which its records pick them. */
export function demoPhotos(folder: string) {
  const drawings: [file: string, draw: () => Promise<Sharp>][] = []
  // Queues a drawing under its full path, but returns the path without the folder, because the
  // module lies in that folder. Going through here keeps queue and table in step.
  const add = (file: string, draw: () => Promise<Sharp>) => {
    drawings.push([`${folder}/${file}`, draw])
    return file
  }
  // Keeps the keys of a table and puts a file name in place of each row. The row itself lives on
  // in the function that draws it.
  const each = <Row>(rows: Record<string, Row>, kind: string, draw: (row: Row) => Promise<Sharp>) =>
    Object.fromEntries(Object.entries(rows).map(([key, row]) => [key, add(`${kind}/${key}.webp`, () => draw(row))]))

  // Products of all categories end up in one flat table. A key must therefore be unique across
  // categories: a second one would replace the first and share its file.
  const productPhotos = Object.entries(products).flatMap(([category, rows]) =>
    Object.entries<ProductRow>(rows).map(([key, row]) => {
      const [title, , , photos = 1] = row
      // A row without a number gets one photo. With 2, the key "teapot" would give "teapot" and
      // "teapot-2"; numbers above 3 still give three, as there are only three views.
      const names = [key, `${key}-2`, `${key}-3`].slice(0, photos)
      // The position of a name is also its view, so the plain key shows the front.
      const files = names.map((name, view) => add(`products/${name}.webp`, () => drawView(row, view)))
      return [key, { title, category, files }] as const
    }),
  )
  // Filling this object also fills drawings, through add, so it must be complete before both are
  // returned.
  const tables = {
    productPhotos: Object.fromEntries(productPhotos),
    portraits: portraits.map(([name, ground], index) =>
      add(`people/${String(index + 1).padStart(2, '0')}.webp`, () => drawPortrait(name, ground)),
    ),
    shopPhotos: each(shopFronts, 'shops', drawShopFront),
    scenePhotos: each(scenes, 'scenes', drawScene),
    dealPhotos: each(deals, 'deals', ([ground, objects]) => drawStill(ground, objects, 960, 600)),
    postPhotos: each(posts, 'posts', drawPostPhoto),
    advertPhotos: each(adverts, 'adverts', drawAdvert),
    categoryMarks: each(categoryMarks, 'categories', drawMark),
  }
  // The keys of tables become the names that the module exports. JSON also escapes quotes in the
  // titles, so the text stays valid TypeScript.
  const rows = Object.entries(tables).map(([name, table]) => `export const ${name} = ${JSON.stringify(table)}`)
  const about =
    '/** The pictures of the demo neighbourhood, by files beside this one. Written by `scripts/pictures.ts`. */'
  return { drawings, table: `${about}\n${rows.join('\n\n')}\n` }
}
