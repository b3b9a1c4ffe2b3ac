import type { ReactNode } from 'react'
import { Column } from '@/toolkit/components/Box'
import { Text } from '@/toolkit/components/Text'

export const Group = ({ title, children }: { title: string; children: ReactNode }) => (
  <Column gap={8}>
    <Text variant="note" weight="semiBold" color="secondary">
      {title}
    </Text>
    {children}
  </Column>
)
