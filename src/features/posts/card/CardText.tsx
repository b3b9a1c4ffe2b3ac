import { Pressable } from 'react-native'
import { parseRichText } from '@/toolkit/rules/richText'
import { cutRichText } from '@/toolkit/rules/textBlocks'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { ReadMore } from '@/toolkit/ui/text/ReadMore'
import { TextBlocks } from '@/toolkit/ui/text/TextBlocks'
import type { Post } from '../types'
import { cardName } from './cardName'

/** In visible characters. A post may have all of its text in its title, and beyond that it is no headline. */
export const longestTitle = 75
const longestCaption = 100

/** The beginning of what somebody has written. The rest stands on its page, which a press anywhere on the text opens. */
export function CardText({ post, onPress }: { post: Post; onPress: () => void }) {
  const title = cutRichText(parseRichText(post.title), longestTitle)
  const caption = cutRichText(parseRichText(post.caption), longestCaption)
  const isHeadline = post.kind !== 'post' || !title.isCut
  if (!title.blocks.length && !caption.blocks.length) return null
  // A keyboard opens a card by its pictures, and a post also by its comments.
  const isOnlyWay = post.kind !== 'post' && !post.media.length
  return (
    // No control of its own, as it may hold links.
    <Pressable accessible={false} tabIndex={-1} onPress={onPress}>
      {isOnlyWay ? (
        <Touch label={`Open: ${cardName(post)}`} onPress={onPress}>
          <TextBlocks lines={3} blocks={title.blocks} variant="post" weight="bold" />
        </Touch>
      ) : (
        <TextBlocks blocks={title.blocks} variant="post" weight={isHeadline ? 'bold' : undefined} />
      )}
      <TextBlocks blocks={caption.blocks} variant="post" />
      {(title.isCut || caption.isCut) && <ReadMore onPress={onPress} />}
    </Pressable>
  )
}
