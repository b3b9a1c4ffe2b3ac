import { Row } from '../layout/Box'
import { Text } from './Text'

/** A count in a line of text, where `Badge` is one on an icon. Draws nothing for zero. */
export const CountPill = ({ count, onBlue }: { count: number; onBlue?: boolean }) =>
  count > 0 && (
    <Row
      justify="center"
      padX={6}
      radius="full"
      ground={onBlue ? 'surface' : 'action'}
      style={{ minWidth: 20, height: 20 }}
    >
      <Text variant="label" color={onBlue ? 'action' : 'white'}>
        {count}
      </Text>
    </Row>
  )
