import { mkdtemp, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import QRCode from 'qrcode'
import sharp from 'sharp'
import { test as base } from './harness'

/** The browser plays such a file at 30 frames a second, over and over. */
const framesOfEach = 30

async function frameOf(text: string) {
  const codes = text ? [{ input: await QRCode.toBuffer(text, { width: 320 }) }] : []
  const table = { width: 640, height: 480, channels: 3, background: '#8a7a66' } as const
  return sharp({ create: table }).composite(codes).jpeg({ quality: 80 }).toBuffer()
}

interface Camera {
  /**
   * Holds these codes before the camera for a second each, over and over, from the next time that it starts. An empty text
   * shows the bare table.
   */
  show: (...texts: string[]) => Promise<void>
}

/** Flows in a browser with a camera. */
export const test = base.extend<{ camera: Camera }, { film: string }>({
  film: [
    async ({}, use) => {
      const folder = await mkdtemp(join(tmpdir(), 'vicinora-camera-'))
      const film = join(folder, 'film.mjpeg')
      await writeFile(film, await frameOf('nothing yet'))
      await use(film)
      await rm(folder, { recursive: true })
    },
    { scope: 'worker' },
  ],

  launchOptions: [
    async ({ launchOptions, film }, use) => {
      const camera = ['--use-fake-device-for-media-stream', `--use-file-for-fake-video-capture=${film}`]
      // The browser without windows can't ask anybody, and refuses the camera unless it is told to agree.
      const args = [...camera, '--use-fake-ui-for-media-stream']
      await use({ ...launchOptions, args })
    },
    { scope: 'worker' },
  ],

  camera: ({ film }, use) =>
    use({
      async show(...texts) {
        const frames = await Promise.all(texts.map(frameOf))
        await writeFile(film, Buffer.concat(frames.flatMap((frame) => Array<Buffer>(framesOfEach).fill(frame))))
      },
    }),
})
