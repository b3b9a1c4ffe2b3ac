import { StyleSheet, View } from 'react-native'
import { counted } from '@/toolkit/rules/shortForms'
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
  /** The left side of a star gives half of it. */
  halves?: boolean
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

export function StarRating({ value, count, onChange, halves }: Props) {
  const stars = parseFloat(String(value)) || 0
  if (onChange) return <StarButtons value={stars} onChange={onChange} halves={halves} />

  return (
    <Row wrap gap={8} style={{ rowGap: 0 }}>
      <Row role="img" aria-label={`${stars} of 5 stars`} style={{ gap: 2.5 }}>
        {starKinds(stars).map((kind, index) => (
          <Star key={index} kind={kind} size={15} />
        ))}
      </Row>
      {count !== undefined && <Text variant="note">{`${count} Star Rating`}</Text>}
    </Row>
  )
}

function StarButtons({ value, onChange, halves }: { value: number } & Pick<Props, 'onChange' | 'halves'>) {
  const width = halves ? 56 : touchSize

  return (
    <Row role="radiogroup" aria-label="Rating" style={{ marginHorizontal: (32 - width) / 2 }}>
      {starKinds(value).map((kind, index) => (
        <Row key={index} justify="center" style={{ width, height: touchSize }}>
          <Star kind={kind} size={32} />
          <Row align="stretch" style={StyleSheet.absoluteFill}>
            {(halves ? [index + 0.5, index + 1] : [index + 1]).map((stars) => (
              <Touch
                key={stars}
                accessibilityRole="radio"
                aria-checked={value === stars}
                label={counted(stars, 'star')}
                onPress={() => onChange?.(stars)}
                style={{ flex: 1 }}
              />
            ))}
          </Row>
        </Row>
      ))}
    </Row>
  )
}
