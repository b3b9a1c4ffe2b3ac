import { StyleSheet, View } from 'react-native'
import type { FormField } from '@/toolkit/forms/useForm'
import { badges, statusRow } from '@/toolkit/rules/statusRow'
import { colors } from '@/toolkit/theme/tokens'
import { RoundButton } from '@/toolkit/ui/buttons/RoundButton'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { usePhotoPicker } from '@/toolkit/ui/media/usePhotoPicker'
import { StatusBadge } from '@/toolkit/ui/text/StatusBadge'
import type { MediaItem } from '@/toolkit/upload/types'
import { businessStatus } from '../rules/codes'

const { underReview, approved } = businessStatus

/** A rejected page shows none. */
const shownStatus = badges(
  { underReview, approved },
  { underReview: ['Under Review', 'special'], approved: ['Approved', 'good'] },
)

interface Props extends FormField<MediaItem | null> {
  /** That of a saved page. */
  status: string
}

/** The picture at the top of a business page, with the button that changes it. */
export function PagePicture({ value, onChange, status }: Props) {
  const { open, sheet } = usePhotoPicker({ max: 1, crops: true, onPick: ([photo = null]) => onChange(photo) })
  const badge = statusRow(shownStatus, status)
  return (
    <View>
      <AppImage source={value?.uri} label={value ? 'Picture of your page' : undefined} style={styles.picture} />
      {badge && (
        <View style={styles.badge}>
          <StatusBadge label={badge.name} color={badge.color} />
        </View>
      )}
      <View style={styles.button}>
        <RoundButton icon="camera" label="Change picture" onPress={() => void open()} />
      </View>
      {sheet}
    </View>
  )
}

const styles = StyleSheet.create({
  picture: { height: 220 },
  badge: { position: 'absolute', top: 12, right: 12, borderRadius: 6, backgroundColor: colors.surface },
  button: { position: 'absolute', bottom: 12, right: 12 },
})
