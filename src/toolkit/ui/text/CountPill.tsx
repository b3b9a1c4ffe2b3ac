import { Row } from '../layout/Box'
import { Text } from './Text'

/** A count in a line of text, where `Badge` is one on an icon. Draws nothing for zero. */
export const CountPill = ({ count }: { count: number }) =>
  count > 0 && (
    <Row justify="center" padX={6} radius="full" ground="action" style={{ minWidth: 20, height: 20 }}>
      <Text variant="label" color="white">
        {count}
      </Text>
    </Row>
  )
