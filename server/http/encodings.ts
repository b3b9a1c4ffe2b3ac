import type { IncomingMessage } from 'node:http'
import { brotliCompressSync, constants, gzipSync } from 'node:zlib'

interface Encoding {
  name: string
  /** What the build adds to a file's name for its compressed twin. */
  suffix: string
  /** Quick rather than small: somebody waits for it. */
  compress(body: Buffer): Buffer
}

/** The better one first. */
const encodings: Encoding[] = [
  {
    name: 'br',
    suffix: '.br',
    compress: (body) => brotliCompressSync(body, { params: { [constants.BROTLI_PARAM_QUALITY]: 4 } }),
  },
  { name: 'gzip', suffix: '.gz', compress: (body) => gzipSync(body) },
]

/** The encodings that the sender of a request can read, in the order of its liking: "gzip, br;q=0.5". */
export function acceptedEncodings({ headers }: IncomingMessage) {
  const weights = new Map(
    (headers['accept-encoding'] ?? '').split(',').map((entry) => {
      const [name, weight = 1] = entry.toLowerCase().replace(/\s/g, '').split(';q=')
      return [name, Number(weight)]
    }),
  )
  const weightOf = ({ name }: Encoding) => weights.get(name) ?? weights.get('*') ?? 0
  return encodings.filter((encoding) => weightOf(encoding) > 0).sort((a, b) => weightOf(b) - weightOf(a))
}
