import { Column, Row } from '@/toolkit/ui/layout/Box'
import { SidePicture } from '@/toolkit/ui/media/SidePicture'
import { Text } from '@/toolkit/ui/text/Text'

interface Props {
  picture: string
  /** Label and value of each line. */
  facts: [label: string, value: string][]
}

/** What an inquiry is about, line by line, beside its picture. */
export const InquiryFacts = ({ picture, facts }: Props) => (
  <Row gap={12} align="start" fill>
    <SidePicture source={picture} size={60} />
    <Column fill gap={4}>
      {facts.map(([label, value]) => (
        <Text key={label} lines={label === 'Product name' ? 2 : 1}>
          <Text color="secondary">{`${label} : `}</Text>
          {value}
        </Text>
      ))}
    </Column>
  </Row>
)
