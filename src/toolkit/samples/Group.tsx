import type { ReactNode } from 'react'
import { edge } from '../theme/tokens'
import { Column } from '../ui/layout/Box'
import { Text } from '../ui/text/Text'

interface Props {
  /** The names of the components. */
  title: string
  children: ReactNode
}

export const Group = ({ title, children }: Props) => (
  <Column gap={12}>
    <Text variant="note" weight="semiBold" color="secondary" accessibilityRole="header">
      {title}
    </Text>
    {children}
  </Column>
)

/** For what reaches from edge to edge. */
export const Wide = ({ children }: { children: ReactNode }) => (
  <Column style={{ marginHorizontal: -edge }}>{children}</Column>
)
