import type { ReactNode } from 'react'
import { Column } from '@/toolkit/components/Box'
import { Text } from '@/toolkit/components/Text'
import { edge } from '@/toolkit/theme'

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
