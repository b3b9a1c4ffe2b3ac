import type { TextBlock } from '@/toolkit/rules/textBlocks'

/** In visible characters. */
export const longestTitle = 75

/** A post may have all of its text in its title. Then only the first line is bold, and none if that is no headline. */
export function withHeadline(blocks: TextBlock[]): TextBlock[] {
  const [first, ...rest] = blocks
  if (!first || first.marker) return blocks
  const [line = ''] = first.runs
    .map(({ text }) => text)
    .join('')
    .split('\n')
  if ([...line].length > longestTitle) return blocks

  let left = line.length
  const runs = first.runs.flatMap((run) => {
    const [headline, more] = [run.text.slice(0, left), run.text.slice(left)]
    left -= headline.length
    return [...(headline ? [{ ...run, text: headline, bold: true }] : []), ...(more ? [{ ...run, text: more }] : [])]
  })
  return [{ ...first, runs }, ...rest]
}
