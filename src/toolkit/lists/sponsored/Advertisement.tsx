import { StyleSheet, View } from 'react-native'
import { openWebLink } from '@/toolkit/outside/openLinks'
import type { AdRecord } from '@/toolkit/rules/mixRows'
import { colors, radii } from '@/toolkit/theme/tokens'
import { Card } from '@/toolkit/ui/layout/Card'
import { SidewaysScroll } from '@/toolkit/ui/layout/SidewaysScroll'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Text } from '@/toolkit/ui/text/Text'
import { adName } from './adName'

/** The few ads of one list row. They scroll horizontally. */
export const Advertisement = ({ advertiseArr }: { advertiseArr: AdRecord[] }) => (
  <SidewaysScroll contentContainerStyle={styles.ads} style={styles.strip}>
    {advertiseArr.map((ad, place) => (
      // By place, so that a reused row changes its cards rather than building new ones.
      <Ad key={place} ad={ad} />
    ))}
  </SidewaysScroll>
)

function Ad({ ad }: { ad: AdRecord }) {
  const { image, isButton, buttonLink, buttonText } = ad
  const name = adName(ad)
  const link = Number(isButton) === 1 && buttonLink
  return (
    <Card
      label={buttonText ? `${name}, ${buttonText}` : name}
      onPress={link ? () => void openWebLink(link) : undefined}
      style={styles.ad}
    >
      <AppImage source={image} label={link ? undefined : name} style={styles.picture} />
      {link && buttonText ? (
        <View style={styles.button}>
          <Text variant="label" weight="semiBold" color="white">
            {buttonText}
          </Text>
        </View>
      ) : null}
    </Card>
  )
}

const styles = StyleSheet.create({
  strip: { backgroundColor: '#EAEAEA' },
  ads: { gap: 8, paddingHorizontal: 8, paddingVertical: 5 },
  ad: { paddingHorizontal: 5, paddingVertical: 5 },
  picture: { width: 160, height: 160, borderRadius: radii.field },
  button: {
    position: 'absolute',
    right: 11,
    bottom: 11,
    height: 28,
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderRadius: radii.full,
    backgroundColor: colors.action,
  },
})
