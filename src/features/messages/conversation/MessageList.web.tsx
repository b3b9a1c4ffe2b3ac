import { Fragment, useImperativeHandle, useRef } from 'react'
import { ScrollView, type ScrollViewInstance } from 'react-native'
import type { MessageListProps } from './messageListProps'

/**
 * A browser starts a reversed column at its end, and keeps its place when it grows at either side. The messages stay in
 * their order, which a list on its head would turn round for the keyboard, for selecting and for screen readers.
 */
export function MessageList({ messages, children: draw, onStartReached, ref }: MessageListProps) {
  const scroller = useRef<ScrollViewInstance>(null)
  useImperativeHandle(ref, () => ({ showNewest: () => scroller.current?.scrollTo({ y: 0, animated: false }) }))

  return (
    <ScrollView
      ref={scroller}
      {...log}
      tabIndex={0}
      style={{ flexDirection: 'column-reverse' }}
      contentContainerStyle={{ paddingVertical: 6 }}
      scrollEventThrottle={100}
      onScroll={({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) => {
        // The offset counts from the end, downwards.
        const above = contentSize.height - layoutMeasurement.height + contentOffset.y
        if (above < layoutMeasurement.height) onStartReached()
      }}
    >
      {messages.map((message) => (
        <Fragment key={message.number}>{draw(message)}</Fragment>
      ))}
    </ScrollView>
  )
}

const log: object = { role: 'log', 'aria-label': 'Messages' }
