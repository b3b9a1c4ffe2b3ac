import type { ReactNode } from 'react'
import { edge } from '@/toolkit/theme/tokens'
import { Column } from '@/toolkit/ui/layout/Box'
import { Section as PageSection } from '@/toolkit/ui/layout/Section'
import { Text } from '@/toolkit/ui/text/Text'

/** A part of the preview, in from the edges of the screen. */
export const Section = (section: { title?: string; children: ReactNode }) => (
  <Column padX={edge}>
    <PageSection {...section} />
  </Column>
)

/** A bold line, and those that belong to it. */
export const Entry = ({ title, children }: { title: string; children: ReactNode }) => (
  <Column gap={2}>
    <Text variant="title">{title}</Text>
    {typeof children === 'string' ? <Text color="secondary">{children}</Text> : children}
  </Column>
)
