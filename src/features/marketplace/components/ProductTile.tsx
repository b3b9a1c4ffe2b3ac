import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { checkInternet } from '@/core/checkInternet'
import { AppImage } from '@/toolkit/components/AppImage'
import { Icon } from '@/toolkit/components/Icon'
import { Text } from '@/toolkit/components/Text'
import { Touch } from '@/toolkit/components/Touch'
import { colors, fonts, radii } from '@/toolkit/theme'
import { productTile } from '../productTile'
import type { ProductRow } from '../types'

/** One product of a grid: its photo and its price. */
export function ProductTile({ product }: { product: ProductRow }) {
  const navigation = useNavigation()
  const { price, isSoldOut, picture, isVideo } = productTile(product)

  const open = async () => {
    if (await checkInternet()) navigation.navigate('productDetail', { product_id: product.product_id })
  }

  return (
    <Touch label={`${product.name}, $${price}${isSoldOut ? ', sold out' : ''}`} onPress={open} style={styles.tile}>
      <AppImage uri={picture} style={StyleSheet.absoluteFill} />
      {isVideo && (
        <View style={styles.play}>
          <Icon name="player-play" filled size={32} color={colors.white} />
        </View>
      )}
      {isSoldOut && (
        <View style={styles.stampPlace}>
          <Text style={styles.stamp}>Sold Out</Text>
        </View>
      )}
      <View style={styles.price}>
        <Text variant="heading" weight="semiBold" color="white" lines={1} style={styles.amount}>
          $ {price}
        </Text>
      </View>
    </Touch>
  )
}

const styles = StyleSheet.create({
  tile: { height: 190, borderRadius: radii.field, overflow: 'hidden', backgroundColor: colors.skeleton },
  play: { position: 'absolute', top: 72, left: 0, right: 0, alignItems: 'center' },
  stampPlace: { position: 'absolute', top: 64, left: 0, right: 0, alignItems: 'center' },
  stamp: {
    paddingHorizontal: 10,
    paddingVertical: 2,
    borderWidth: 2,
    borderRadius: 4,
    borderColor: '#ff4444',
    backgroundColor: 'rgba(255, 255, 255, 0.8)',
    color: '#ff4444',
    fontFamily: fonts.bold,
    fontSize: 20,
    lineHeight: 28,
    transform: [{ rotate: '-30deg' }],
  },
  price: {
    position: 'absolute',
    left: 10,
    bottom: 10,
    minWidth: 83,
    maxWidth: '80%',
    height: 30,
    paddingHorizontal: 12,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radii.full,
    backgroundColor: colors.priceChip,
  },
  amount: { fontVariant: ['tabular-nums'] },
})
