/** Makes the demo video and its still from the demo pictures: `npx tsx scripts/video.ts`. It needs ffmpeg. */
import { execFileSync } from 'node:child_process'
import { mkdirSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { productPhotos } from '../server/photos'
import { demoVideo } from '../server/photos/demoVideo'
import { photoFolder } from '../server/storage/neighbourhood'

const things = ['stoneware-teapot', 'amphora', 'honey-jar'] as const
const seconds = { picture: 1.8, change: 0.5 }

const ffmpeg = (...options: string[]) =>
  execFileSync('ffmpeg', ['-v', 'error', '-y', ...options], { cwd: photoFolder, stdio: 'inherit' })

const pictures = things.flatMap((thing) => [
  '-loop',
  '1',
  '-t',
  `${seconds.picture}`,
  '-i',
  productPhotos[thing].files[0]!,
])

/** Each picture pushes the one before it out. */
const changes = things.slice(1).map((_, index) => {
  const offset = (index + 1) * (seconds.picture - seconds.change)
  return `[${index ? `shown${index}` : 0}][${index + 1}]xfade=smoothleft:${seconds.change}:${offset}[shown${index + 1}]`
})

mkdirSync(join(photoFolder, dirname(demoVideo.file)), { recursive: true })
// The plainest form of H.264 plays on every phone, and with its index in front it starts before it has arrived.
ffmpeg(
  ...pictures,
  ...['-filter_complex', changes.join(';'), '-map', `[shown${changes.length}]`],
  ...['-c:v', 'libx264', '-profile:v', 'baseline', '-pix_fmt', 'yuv420p', '-crf', '24', '-movflags', '+faststart'],
  demoVideo.file,
)
ffmpeg('-i', demoVideo.file, '-frames:v', '1', '-q:v', '4', demoVideo.still)
