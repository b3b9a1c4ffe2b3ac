import { ScrollView } from 'react-native'
import { edge } from '@/toolkit/theme/tokens'
import { Column } from '../layout/Box'
import type { KeyboardPageProps } from './KeyboardPage'

/** Browsers scroll the focused field into view by themselves. */
export const KeyboardPage = ({ children, footer, refreshControl, gap = 12, pad = edge, ...box }: KeyboardPageProps) => (
  <Column fill>
    <ScrollView refreshControl={refreshControl}>
      <Column gap={gap} pad={pad} {...box}>
        {children}
      </Column>
    </ScrollView>
    {footer}
  </Column>
)
