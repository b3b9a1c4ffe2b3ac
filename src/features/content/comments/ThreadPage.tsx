import { useEffect, useEffectEvent, useRef, type ReactNode, type RefObject } from 'react'
import { ScrollView, type LayoutChangeEvent, type ScrollViewInstance, type ViewInstance } from 'react-native'
import { edge } from '@/toolkit/theme/tokens'
import { AboveKeyboard } from '@/toolkit/ui/keyboard/AboveKeyboard'
import { useKeyboardShown } from '@/toolkit/ui/keyboard/useKeyboardShown'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { Column } from '@/toolkit/ui/layout/Box'

interface Props {
  /** The last comment that the user has written here. It stands at the top, and is brought into view. */
  writtenId: string | undefined
  replyBox: RefObject<ViewInstance | null>
  /** The comment below which that box stands. */
  repliedId: string | undefined
  mainBox: ReactNode
  children: ReactNode
}

/** A thread that fills its screen: the comments scroll above the main box, and both stay above the keyboard. */
export function ThreadPage({ writtenId, replyBox, repliedId, mainBox, children }: Props) {
  const scroller = useRef<ScrollViewInstance>(null)
  const content = useRef<ViewInstance>(null)
  const height = useRef(0)

  useEffect(() => void scroller.current?.scrollTo({ y: 0 }), [writtenId])

  const showReply = () => {
    if (!replyBox.current || !content.current) return
    const bottom = replyBox.current.getBoundingClientRect().bottom - content.current.getBoundingClientRect().top
    scroller.current?.scrollTo({ y: Math.max(0, bottom + edge - height.current) })
  }

  // The keyboard takes its room only after the reply box has opened, unless it is there already.
  const followLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    const hasShrunk = layout.height < height.current
    height.current = layout.height
    if (hasShrunk) showReply()
  }
  const isTyping = useKeyboardShown()
  const replyOpened = useEffectEvent(() => isTyping && showReply())
  useEffect(() => void replyOpened(), [repliedId])

  return (
    <AboveKeyboard style={{ flex: 1 }}>
      <ScrollView
        ref={scroller}
        onLayout={followLayout}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ flexGrow: 1 }}
      >
        <Column ref={content} style={{ flexGrow: 1 }}>
          {children}
        </Column>
      </ScrollView>
      <BottomBar>{mainBox}</BottomBar>
    </AboveKeyboard>
  )
}
