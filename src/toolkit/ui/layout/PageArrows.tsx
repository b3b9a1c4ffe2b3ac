import { StyleSheet, View } from 'react-native'
import { RoundButton } from '../buttons/RoundButton'

interface Props {
  index: number
  count: number
  onIndexChange: (index: number) => void
}

/** Buttons at the left and right edge that lead to the previous and next item. */
export const PageArrows = ({ index, count, onIndexChange }: Props) => (
  <>
    {index > 0 && (
      <View style={[styles.arrow, styles.previous]}>
        <RoundButton icon="chevron-left" label="Previous" onPress={() => onIndexChange(index - 1)} />
      </View>
    )}
    {index < count - 1 && (
      <View style={[styles.arrow, styles.next]}>
        <RoundButton icon="chevron-right" label="Next" onPress={() => onIndexChange(index + 1)} />
      </View>
    )}
  </>
)

const styles = StyleSheet.create({
  arrow: { position: 'absolute', top: '50%', marginTop: -17.5 },
  previous: { left: 8 },
  next: { right: 8 },
})
