import { processHtml } from '@/toolkit/rules/processHtml'
import { plainText } from '@/toolkit/rules/richText'
import type { Figure, Measure } from '../measure'
import { sampled, timed } from '../sampling'

/** How much longer the long texts are. Work that grows with the square of the length takes 16 times as long. */
const factor = 4

/** Each is made to cost whoever reads it as much as it can. */
const texts: Record<string, (size: number) => string> = {
  'nested tags': (size) => '<b>'.repeat(size / 4) + '&amp;'.repeat(size / 20),
  'one long word': (size) => 'a.'.repeat(size / 2),
  'a tag without an end': (size) => `<${'a'.repeat(size)}`,
}

/** What everybody else waits for while the server keeps such a text, or a phone shows it. */
export const measure: Measure = async () => {
  const figures: Figure[] = []
  for (const [name, write] of Object.entries(texts)) {
    const reading = (size: number) => () => {
      const text = write(size)
      return timed(() => [processHtml(text), plainText(text)])
    }
    const { short, long } = await sampled({ short: reading(15_000), long: reading(15_000 * factor) })
    figures.push({
      name,
      value: long.ms,
      unit: 'ms',
      against: { name: `a text ${factor} times as short`, value: short.ms },
      atMost: factor * 2,
    })
  }
  return figures
}
