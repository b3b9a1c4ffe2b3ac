import { useEffect, useImperativeHandle, useRef } from 'react'
import { FlatList, PixelRatio, Platform } from 'react-native'
import { useUser } from '@/core/store/hooks'
import type { NumberedMessage } from '@/features/chat/types'
import { say } from '@/toolkit/ui/text/useSpoken'
import type { MessageListProps } from './messageListProps'

/** Follows new messages, unless the user has scrolled up to read. Android counts in pixels. */
const keepPlace = {
  minIndexForVisible: 0,
  autoscrollToTopThreshold: Platform.OS === 'android' ? PixelRatio.getPixelSizeForLayoutSize(80) : 80,
}

/** Has a screen reader say what arrives, which it does by itself for a browser's log alone. */
function useSaid(messages: NumberedMessage[]) {
  const userId = useUser()?.user_id
  const newest = messages.at(-1)
  const last = useRef(newest?.number)
  useEffect(() => {
    if (!newest || newest.number === last.current) return
    last.current = newest.number
    if (newest.user._id !== userId) say(newest.text, 'low')
  }, [newest, userId])
}

/** A list that stands on its head, so that it opens at the newest message and stays there when the keyboard comes. */
export function MessageList({ messages, children: draw, onStartReached, ref }: MessageListProps) {
  const list = useRef<FlatList<NumberedMessage>>(null)
  useImperativeHandle(ref, () => ({ showNewest: () => list.current?.scrollToOffset({ offset: 0, animated: false }) }))
  useSaid(messages)

  return (
    <FlatList
      ref={list}
      role="log"
      accessibilityLabel="Messages"
      inverted
      data={[...messages].reverse()}
      keyExtractor={({ number }) => String(number)}
      renderItem={({ item }) => draw(item)}
      onEndReached={() => onStartReached()}
      maintainVisibleContentPosition={keepPlace}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={{ paddingVertical: 6 }}
    />
  )
}
