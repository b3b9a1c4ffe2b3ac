import { use, useRef, type ReactNode } from 'react'
import { Keyboard, View, type ScrollViewProps, type ViewInstance } from 'react-native'
import { KeyboardAwareScrollView, type KeyboardAwareScrollViewRef } from 'react-native-keyboard-controller'
import type { FormProps } from '@/toolkit/forms/Form'
import { edge } from '@/toolkit/theme/tokens'
import { Column, type BoxProps } from '../layout/Box'
import { OnPageScroll } from '../layout/PicturePage'
import { doneBarHeight } from './KeyboardDoneBar'
import { offsetToShow } from './offsetToShow'
import { ScrollToField } from './ScrollToField'
import { useKeyboardHeight } from './useKeyboardHeight'
import { usePageEnd } from './usePageEnd'

export interface KeyboardPageProps
  extends
    Pick<BoxProps, 'gap' | 'pad' | 'padX' | 'padY'>,
    Pick<ScrollViewProps, 'refreshControl'>,
    Pick<FormProps, 'account'> {
  children: ReactNode
  /** Stays at the foot of the page, where an open keyboard covers it. */
  footer?: ReactNode
  /** Takes the footer up with the keyboard. */
  liftsFooter?: boolean
}

/** What stays free between the line that is written and the keyboard: an error, and a button that follows the keyboard. */
const roomBelow = 88

/** The scrolling page of a form, which keeps the focused field above the keyboard and brings a marked one into view. */
export function KeyboardPage(props: KeyboardPageProps) {
  const { children, footer, liftsFooter, refreshControl, gap = 12, pad = edge, ...box } = props
  const page = useRef<ViewInstance>(null)
  const scroller = useRef<KeyboardAwareScrollViewRef>(null)
  const content = useRef<ViewInstance>(null)
  const end = usePageEnd({ footer, pad })

  const scrollToField = (field: ViewInstance) => {
    if (!page.current || !content.current) return
    const keyboard = Keyboard.metrics()
    const y = offsetToShow(field.getBoundingClientRect(), {
      page: page.current.getBoundingClientRect(),
      contentTop: content.current.getBoundingClientRect().top,
      keyboardTop: keyboard ? keyboard.screenY - doneBarHeight : undefined,
    })
    // At once: the keyboard that may open next scrolls on from where the field stands then.
    if (y !== undefined) scroller.current?.scrollTo({ y, animated: false })
  }

  return (
    <Column fill>
      <Column fill ref={page}>
        <KeyboardAwareScrollView
          ref={scroller}
          bottomOffset={roomBelow + doneBarHeight}
          extraKeyboardSpace={doneBarHeight}
          // Who has scrolled on since the keyboard opened would be thrown back.
          disableScrollOnKeyboardHide
          keyboardShouldPersistTaps="handled"
          refreshControl={refreshControl}
          onScroll={use(OnPageScroll)}
        >
          <Column ref={content} gap={gap} pad={pad} {...box} style={end}>
            <ScrollToField value={scrollToField}>{children}</ScrollToField>
          </Column>
        </KeyboardAwareScrollView>
      </Column>
      <Foot isLifted={liftsFooter}>{footer}</Foot>
    </Column>
  )
}

function Foot({ isLifted, children }: { isLifted?: boolean; children: ReactNode }) {
  const keyboardHeight = useKeyboardHeight()
  return (
    <View
      // A screen reader would press the key that lies over the button.
      aria-hidden={!isLifted && keyboardHeight > 0}
      // The page keeps its height, since it makes room for the keyboard itself.
      style={isLifted && { transform: [{ translateY: -keyboardHeight }] }}
    >
      {children}
    </View>
  )
}
