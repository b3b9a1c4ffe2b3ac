import type { ReactNode } from 'react'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'

interface Props {
  title: string
  name?: string
  address: string
  right?: ReactNode
}

export const AddressBox = ({ title, name, address, right }: Props) => (
  <Row gap={12} padX={16} padY={12} radius="card" ground="page">
    <Column fill>
      <Text variant="title" style={{ marginBottom: 4 }}>
        {title}
      </Text>
      {name ? <Text lines={1}>{name}</Text> : null}
      <Text color="secondary">{address}</Text>
    </Column>
    {right}
  </Row>
)
