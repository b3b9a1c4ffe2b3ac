import { useNavigation } from '@react-navigation/native'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { checkInternet } from '@/core/api/checkInternet'
import { useAppDispatch } from '@/core/store/hooks'
import { openProduct } from '@/features/product/openProduct'
import type { Product } from '@/features/product/types'
import { colors, radii } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Row } from '@/toolkit/ui/layout/Box'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Pulse } from '@/toolkit/ui/states/Pulse'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { tileContent } from './tile/tileContent'

/** A product in a grid, with its picture and price. */
export function ProductTile({ product }: { product: Product }) {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const height = useTileHeight()
  const { price, isSoldOut, picture, isVideo } = tileContent(product)

  const open = async () => {
    if (await checkInternet()) dispatch(openProduct(product.product_id, navigation))
  }

  return (
    <Touch
      label={`${product.name}, $${price}${isSoldOut ? ', sold out' : ''}`}
      onPress={open}
      style={[styles.tile, { height }]}
    >
      <AppImage source={picture} style={StyleSheet.absoluteFill} />
      {isVideo && (
        <View style={styles.mark}>
          <Icon name="player-play" filled size={32} color="white" />
        </View>
      )}
      {isSoldOut && (
        <View style={styles.mark}>
          <Text variant="header" lines={1} style={styles.stamp}>
            Sold Out
          </Text>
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

/** Grey shapes in the place of tiles, while a grid of them loads. */
export function ProductTileSkeletons() {
  const height = useTileHeight()
  return (
    <Row wrap padX={8} gap={6}>
      {Array.from({ length: 8 }, (_, place) => (
        <Pulse key={place} style={[styles.tile, styles.half, { height }]}>
          <View style={[styles.price, styles.noPrice]} />
        </Pulse>
      ))}
    </Row>
  )
}

/** Tiles are half as wide as the screen. They keep their shape, so that a narrow phone cuts nothing off the picture. */
function useTileHeight() {
  const { width } = useWindowDimensions()
  return Math.round((190 * width) / 390)
}

const styles = StyleSheet.create({
  tile: { borderRadius: radii.field, overflow: 'hidden', backgroundColor: colors.skeleton },
  half: { flexBasis: '45%', flexGrow: 1 },
  /** Centered in the space above the price. */
  mark: { flex: 1, marginBottom: 30, alignItems: 'center', justifyContent: 'center' },
  stamp: {
    paddingHorizontal: 10,
    paddingVertical: 2,
    borderWidth: 2,
    borderRadius: 4,
    borderColor: '#ff4444',
    backgroundColor: 'rgba(255, 255, 255, 0.8)',
    color: '#ff4444',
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
  noPrice: { backgroundColor: colors.starEmpty },
  amount: { fontVariant: ['tabular-nums'] },
})
