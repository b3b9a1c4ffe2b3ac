import { parseLightText } from '@/toolkit/rules/lightText'
import { cutRichText } from '@/toolkit/rules/textBlocks'
import { Column } from '@/toolkit/ui/layout/Box'
import { ReadMore } from '@/toolkit/ui/text/ReadMore'
import { TextBlocks } from '@/toolkit/ui/text/TextBlocks'
import type { Post } from '../types'

/** In visible characters. */
const longest = { title: 75, caption: 100 }

/** The beginning of what somebody has written. The rest stands on its page. */
export function CardText({ post, onReadMore }: { post: Pick<Post, 'title' | 'caption'>; onReadMore: () => void }) {
  const title = cutRichText(parseLightText(post.title), longest.title)
  const caption = cutRichText(parseLightText(post.caption), longest.caption)
  if (!title.blocks.length && !caption.blocks.length) return null
  return (
    <Column>
      <TextBlocks blocks={title.blocks} variant="post" weight="bold" />
      <TextBlocks blocks={caption.blocks} variant="post" />
      {(title.isCut || caption.isCut) && <ReadMore onPress={onReadMore} />}
    </Column>
  )
}
