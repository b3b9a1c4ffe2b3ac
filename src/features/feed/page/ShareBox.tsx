import { StyleSheet } from 'react-native'
import { useCreate } from '@/features/header/useCreate'
import { colors, edge, radii } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'

/** Looks like a field, and opens the form for a new post. */
export function ShareBox() {
  const create = useCreate({ goto: 'FeedAdd' })
  return (
    <Touch onPress={() => create('FeedAdd', { startsInField: true })} style={styles.box}>
      <Text color="secondary">Spot and Share !</Text>
      <Icon name="photo" color="action" />
    </Touch>
  )
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 44,
    marginHorizontal: edge,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: colors.hairline,
    borderRadius: radii.card,
  },
})
