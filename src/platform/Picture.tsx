import { Image } from 'expo-image'
import { Platform } from 'react-native'
import type { PictureProps } from './PictureProps'

/** Draws a picture that fills its parent. Screens use `AppImage`, which also stands in for a missing one. */
export const Picture = ({ source, fit = 'cover', label = '', onError, onSize }: PictureProps) => (
  <Image
    source={source}
    contentFit={fit}
    transition={150}
    recyclingKey={String(source)}
    accessible={!!label}
    accessibilityLabel={label}
    onError={onError}
    onLoad={onSize && (({ source }) => onSize(source))}
    style={{ position: 'absolute', width: '100%', height: '100%' }}
  />
)

/** Starts to load pictures that are about to be drawn. An iPhone would also load those again that it has. */
export const preloadPictures = (addresses: string[]) =>
  addresses.forEach(async (address) => {
    const isKept = Platform.OS === 'ios' && (await Image.getCachePathAsync(address))
    if (!isKept) void Image.prefetch(address, 'disk')
  })
