import { parseRichText } from '@/toolkit/rules/richText'
import { Column } from '@/toolkit/ui/layout/Box'
import { RichText } from '@/toolkit/ui/text/RichText'
import { TextBlocks } from '@/toolkit/ui/text/TextBlocks'
import { withHeadline } from '../rules/headline'
import type { Post } from '../types'

/** In visible characters. */
const captionAtFirst = 200

/** All that somebody has written. A long caption opens with "Read More". */
export function PageText({ post: { title, caption } }: { post: Pick<Post, 'title' | 'caption'> }) {
  const blocks = withHeadline(parseRichText(title))
  if (!blocks.length && !caption) return null
  return (
    <Column gap={4}>
      <TextBlocks blocks={blocks} variant="post" />
      {caption !== '' && <RichText html={caption} variant="post" limit={captionAtFirst} />}
    </Column>
  )
}
