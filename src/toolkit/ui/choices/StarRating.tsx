import { View } from 'react-native'
import { touchSize } from '@/toolkit/theme/tokens'
import { Touch } from '../buttons/Touch'
import { Row } from '../layout/Box'
import { Icon } from '../text/Icon'
import { Text } from '../text/Text'
import { starKinds } from './starKinds'

interface Props {
  /** The server sends it as a text. */
  value: number | string | null | undefined
  /** How many have rated. */
  count?: number | string
  /** Makes the stars buttons, large enough to hit. */
  onChange?: (stars: number) => void
}

const Star = ({ kind, size }: { kind: string; size: number }) => (
  <View>
    <Icon name="star" filled size={size} color={kind === 'full' ? 'star' : 'starEmpty'} />
    {kind === 'half' && (
      <View style={{ position: 'absolute', width: size / 2, overflow: 'hidden' }}>
        <Icon name="star" filled size={size} color="star" />
      </View>
    )}
  </View>
)

export function StarRating({ value, count, onChange }: Props) {
  const stars = parseFloat(String(value)) || 0
  if (onChange) {
    return (
      <Row role="radiogroup" aria-label="Rating" style={{ marginHorizontal: -6 }}>
        {starKinds(stars).map((kind, index) => (
          <Touch
            key={index}
            accessibilityRole="radio"
            aria-checked={stars === index + 1}
            label={index ? `${index + 1} stars` : '1 star'}
            onPress={() => onChange(index + 1)}
            style={{ width: touchSize, height: touchSize, alignItems: 'center', justifyContent: 'center' }}
          >
            <Star kind={kind} size={32} />
          </Touch>
        ))}
      </Row>
    )
  }
  return (
    <Row gap={8}>
      <Row role="img" aria-label={`${stars} of 5 stars`} style={{ gap: 2.5 }}>
        {starKinds(stars).map((kind, index) => (
          <Star key={index} kind={kind} size={15} />
        ))}
      </Row>
      {count !== undefined && <Text variant="note">{`${count} Star Rating`}</Text>}
    </Row>
  )
}
