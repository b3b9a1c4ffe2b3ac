import type { ReactNode } from 'react'
import { KeyboardAwareScrollView } from 'react-native-keyboard-controller'
import { edge } from '@/toolkit/theme/tokens'
import { Column, type BoxProps } from '../layout/Box'

export interface KeyboardPageProps extends Pick<BoxProps, 'gap' | 'pad' | 'padX' | 'padY'> {
  children: ReactNode
  /** Stays at the foot of the page. */
  footer?: ReactNode
}

/** The scrolling page of a form, which keeps the focused field above the keyboard. */
export const KeyboardPage = ({ children, footer, gap = 12, pad = edge, ...box }: KeyboardPageProps) => (
  <Column fill>
    <KeyboardAwareScrollView bottomOffset={24} keyboardShouldPersistTaps="handled">
      <Column gap={gap} pad={pad} {...box}>
        {children}
      </Column>
    </KeyboardAwareScrollView>
    {footer}
  </Column>
)
