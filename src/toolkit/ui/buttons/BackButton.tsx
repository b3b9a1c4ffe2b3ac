import { pressBack } from '@/toolkit/back/backClaims'
import { guardLastTap } from '@/toolkit/taps/TapGuard'
import { IconButton } from './IconButton'
import { RoundButton } from './RoundButton'

function goBack() {
  // Back may stay on the screen, as in a wizard. A double tap is still one step.
  guardLastTap()
  pressBack()
}

/** The arrow of a header. It does what every other kind of Back does; a screen changes that with `useBack`. */
export const BackButton = ({ refuse }: { refuse?: () => void }) => (
  <IconButton icon="arrow-left" label="Back" onPress={refuse ?? goBack} />
)

/** The same arrow on top of a picture. */
export const RoundBackButton = () => <RoundButton icon="arrow-left" label="Back" onPress={goBack} />
