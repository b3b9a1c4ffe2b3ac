import { useNavigation } from '@react-navigation/native'
import { StyleSheet } from 'react-native'
import { shoppingPlace } from '@/core/session/shoppingPlace'
import { useAppSelector } from '@/core/store/hooks'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'

/** Where the person shops; a press changes it. */
export function ShoppingPlace() {
  const navigation = useNavigation()
  const name = useAppSelector(shoppingPlace)
  return (
    <Touch
      label={name}
      onPress={() => navigation.navigate('getCurrentLocation', { isFromHome: true })}
      hitSlop={12}
      style={styles.place}
    >
      <Icon name="map-pin" size={18} />
      <Text variant="title" lines={1} style={styles.name}>
        {name}
      </Text>
    </Touch>
  )
}

const styles = StyleSheet.create({
  place: { flex: 1, minWidth: 0, flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1 },
})
