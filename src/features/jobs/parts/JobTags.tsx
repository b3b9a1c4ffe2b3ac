import { Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'

/** The keywords of a job. */
export const JobTags = ({ tags }: { tags: readonly string[] }) =>
  tags.length > 0 && (
    <Row wrap gap={6}>
      {tags.map((tag, place) => (
        <Row key={place} ground="page" radius="field" padX={8} padY={4} style={{ maxWidth: '100%' }}>
          <Text variant="note" lines={1}>
            {tag}
          </Text>
        </Row>
      ))}
    </Row>
  )
