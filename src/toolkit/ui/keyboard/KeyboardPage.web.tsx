import { ScrollView } from 'react-native'
import { Form } from '@/toolkit/forms/Form'
import { edge } from '@/toolkit/theme/tokens'
import { Column } from '../layout/Box'
import type { KeyboardPageProps } from './KeyboardPage'

/** Browsers scroll the focused field into view by themselves. */
export function KeyboardPage(props: KeyboardPageProps) {
  const { children, footer, refreshControl, account, gap = 12, pad = edge, ...box } = props
  return (
    <Column fill>
      <Form account={account}>
        <ScrollView refreshControl={refreshControl}>
          <Column gap={gap} pad={pad} {...box}>
            {children}
          </Column>
        </ScrollView>
        {footer}
      </Form>
    </Column>
  )
}
