import { useImperativeHandle, useRef } from 'react'
import { FlatList } from 'react-native'
import type { NumberedMessage } from '@/features/chat/types'
import type { MessageListProps } from './messageListProps'

/** Follows new messages, unless the user has scrolled up to read. */
const keepPlace = { minIndexForVisible: 0, autoscrollToTopThreshold: 80 }

/** A list that stands on its head, so that it opens at the newest message and stays there when the keyboard comes. */
export function MessageList({ messages, children: draw, onStartReached, ref }: MessageListProps) {
  const list = useRef<FlatList<NumberedMessage>>(null)
  useImperativeHandle(ref, () => ({ showNewest: () => list.current?.scrollToOffset({ offset: 0 }) }))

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
