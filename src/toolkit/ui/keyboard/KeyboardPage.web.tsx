import { ScrollView } from 'react-native'
import { Form } from '@/toolkit/forms/Form'
import { edge } from '@/toolkit/theme/tokens'
import { Column } from '../layout/Box'
import type { KeyboardPageProps } from './KeyboardPage'
import { usePageEnd } from './usePageEnd'

/** Browsers scroll the focused field into view by themselves. */
export function KeyboardPage(props: KeyboardPageProps) {
  const { children, footer, refreshControl, account, gap = 12, pad = edge, ...box } = props
  const end = usePageEnd({ footer, pad })
  return (
    <Column fill>
      <Form account={account}>
        <ScrollView refreshControl={refreshControl}>
          <Column gap={gap} pad={pad} {...box} style={end}>
            {children}
          </Column>
        </ScrollView>
        {footer}
      </Form>
    </Column>
  )
}
