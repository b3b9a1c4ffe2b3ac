import type { ReactNode } from 'react'
import { Heading } from '../text/Heading'
import { Column } from './Box'
import { Divider } from './Divider'

/** One block of a record's page, under its hairline. */
export const Section = ({ title, children }: { title?: string; children?: ReactNode }) => (
  <>
    <Divider />
    <Column gap={8} padY={16}>
      {title && <Heading>{title}</Heading>}
      {children}
    </Column>
  </>
)
