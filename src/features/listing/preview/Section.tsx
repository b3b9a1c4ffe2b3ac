import type { ReactNode } from 'react'
import { edge } from '@/toolkit/theme/tokens'
import { Column } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'

/** A part of the preview, under a hairline. */
export const Section = ({ title, children }: { title?: string; children: ReactNode }) => (
  <Column padX={edge}>
    <Divider />
    <Column gap={8} padY={16}>
      {title && <Heading>{title}</Heading>}
      {children}
    </Column>
  </Column>
)

/** A bold line, and those that belong to it. */
export const Entry = ({ title, children }: { title: string; children: ReactNode }) => (
  <Column gap={2}>
    <Text variant="title">{title}</Text>
    {typeof children === 'string' ? <Text color="secondary">{children}</Text> : children}
  </Column>
)
