import sharp from 'sharp'
import { drawGround, drawObject, svg } from './drawing'
import { drawWords } from './marks'

const applicant = 'person-curly-hair-medium'

/** An identity card of no real state, as somebody photographs it on a table. */
async function drawIdentity() {
  const [width, height] = [720, 480]
  const card = svg(
    width,
    height,
    `<rect x="48" y="48" width="624" height="384" rx="24" fill="#fff"/>
     <path d="M48 72a24 24 0 0 1 24-24h576a24 24 0 0 1 24 24v56H48z" fill="#3C6E8F"/>
     <rect x="84" y="164" width="180" height="228" rx="8" fill="#DDE8EF"/>
     ${[300, 336, 372].map((y, row) => `<rect x="300" y="${y}" width="${[300, 220, 260][row]}" height="12" rx="6" fill="#CFD2D8"/>`).join('')}`,
  )
  const head = await drawObject(applicant, 164)
  const words = async (text: string, left: number, top: number, size: number, colour: string) => ({
    input: (await drawWords(text, size, colour)).data,
    left,
    top,
  })
  return sharp(drawGround('clay', width, height)).composite([
    { input: card, left: 0, top: 0 },
    { input: head.input, left: 84 + Math.round((180 - head.width) / 2), top: 392 - head.height },
    await words('Identity card', 84, 70, 30, '#fff'),
    await words('Grace Kim', 300, 176, 40, '#121212'),
  ])
}

/** The same person, a little too close to the camera. */
async function drawSelfie() {
  const size = 600
  const head = await drawObject(applicant, size * 0.86, { turn: -6 })
  const left = Math.round((size - head.width) / 2)
  return sharp(drawGround('sage', size, size)).composite([{ input: head.input, left, top: size - head.height }])
}

/** What the neighbour has sent whose identity check waits. They don't lie among the photos that anybody can open. */
export const identityPhotos = { identity: drawIdentity, selfie: drawSelfie }
