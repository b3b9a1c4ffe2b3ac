import { ScrollView } from 'react-native'
import { edge } from '../theme'
import { Column } from './Box'
import type { KeyboardPageProps } from './KeyboardPage'

/** Browsers scroll the focused field into view by themselves. */
export const KeyboardPage = ({ children, footer, gap = 12, pad = edge, ...box }: KeyboardPageProps) => (
  <Column fill>
    <ScrollView>
      <Column gap={gap} pad={pad} {...box}>
        {children}
      </Column>
    </ScrollView>
    {footer}
  </Column>
)
