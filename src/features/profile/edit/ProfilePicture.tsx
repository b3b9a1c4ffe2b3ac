import { colors } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Row } from '@/toolkit/ui/layout/Box'
import { Avatar } from '@/toolkit/ui/media/Avatar'
import { usePhotoPicker } from '@/toolkit/ui/media/usePhotoPicker'
import { Icon } from '@/toolkit/ui/text/Icon'
import type { MediaItem } from '@/toolkit/upload/types'

interface Props {
  name: string
  source: string | undefined
  onPick: (picture: MediaItem) => void
}

/** The picture of a person, which a tap changes. */
export function ProfilePicture({ name, source, onPick }: Props) {
  const picker = usePhotoPicker({ max: 1, crops: true, onPick: ([picture]) => picture && onPick(picture) })
  return (
    <Row justify="center" padY={8}>
      <Touch label="Change picture" onPress={picker.openAtOnce}>
        <Avatar source={source} name={name} size={120} />
        <Row
          justify="center"
          ground="action"
          radius="full"
          style={{
            position: 'absolute',
            right: 2,
            bottom: 2,
            width: 36,
            height: 36,
            borderWidth: 2,
            borderColor: colors.surface,
          }}
        >
          <Icon name="camera" size={18} color="white" />
        </Row>
      </Touch>
      {picker.sheet}
    </Row>
  )
}
