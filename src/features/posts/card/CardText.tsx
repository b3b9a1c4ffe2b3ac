import { parseRichText } from '@/toolkit/rules/richText'
import { cutRichText } from '@/toolkit/rules/textBlocks'
import { Column } from '@/toolkit/ui/layout/Box'
import { ReadMore } from '@/toolkit/ui/text/ReadMore'
import { TextBlocks } from '@/toolkit/ui/text/TextBlocks'
import type { Post } from '../types'

/** In visible characters. A post may have all of its text in its title, and beyond that it is no headline. */
export const longestTitle = 75
const longestCaption = 100

/** The beginning of what somebody has written. The rest stands on its page. */
export function CardText({
  post,
  onReadMore,
}: {
  post: Pick<Post, 'kind' | 'title' | 'caption'>
  onReadMore: () => void
}) {
  const title = cutRichText(parseRichText(post.title), longestTitle)
  const caption = cutRichText(parseRichText(post.caption), longestCaption)
  const isHeadline = post.kind !== 'post' || !title.isCut
  if (!title.blocks.length && !caption.blocks.length) return null
  return (
    <Column>
      <TextBlocks blocks={title.blocks} variant="post" weight={isHeadline ? 'bold' : undefined} />
      <TextBlocks blocks={caption.blocks} variant="post" />
      {(title.isCut || caption.isCut) && <ReadMore onPress={onReadMore} />}
    </Column>
  )
}
