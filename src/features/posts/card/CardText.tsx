import { Pressable } from 'react-native'
import { parseRichText } from '@/toolkit/rules/richText'
import { cutRichText } from '@/toolkit/rules/textBlocks'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { ReadMore } from '@/toolkit/ui/text/ReadMore'
import { TextBlocks } from '@/toolkit/ui/text/TextBlocks'
import { longestTitle, withHeadline } from '../rules/headline'
import type { Post } from '../types'
import { cardName } from './cardName'

/** In visible characters. */
const longestCaption = 100

/** The beginning of what somebody has written. The rest stands on its page, which a press anywhere on the text opens. */
export function CardText({ post, onPress }: { post: Post; onPress: () => void }) {
  const isPost = post.kind === 'post'
  const written = parseRichText(post.title)
  const title = cutRichText(isPost ? withHeadline(written) : written, longestTitle)
  const caption = cutRichText(parseRichText(post.caption), longestCaption)
  if (!title.blocks.length && !caption.blocks.length) return null
  // A keyboard opens a card by its pictures, and a post also by its comments.
  const isOnlyWay = !isPost && !post.media.length
  return (
    // No control of its own, as it may hold links.
    <Pressable accessible={false} tabIndex={-1} onPress={onPress}>
      {isOnlyWay ? (
        <Touch label={`Open: ${cardName(post)}`} onPress={onPress}>
          <TextBlocks lines={3} blocks={title.blocks} variant="post" weight="bold" />
        </Touch>
      ) : (
        <TextBlocks blocks={title.blocks} variant="post" weight={isPost ? undefined : 'bold'} />
      )}
      <TextBlocks blocks={caption.blocks} variant="post" />
      {(title.isCut || caption.isCut) && <ReadMore onPress={onPress} />}
    </Pressable>
  )
}
