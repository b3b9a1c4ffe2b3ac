import type { ReactNode } from 'react'
import { Column } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'

/** One block of a product's page, under its hairline. */
export const Section = ({ title, children }: { title?: string; children?: ReactNode }) => (
  <>
    <Divider />
    <Column gap={8} padY={16}>
      {title && <Heading>{title}</Heading>}
      {children}
    </Column>
  </>
)

/** "Size : S, M, L" */
export const NamedValue = ({ name, value }: { name: string; value: string }) => (
  <Text>
    <Text weight="bold">{`${name} : `}</Text>
    {value}
  </Text>
)
