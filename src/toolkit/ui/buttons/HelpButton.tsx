import { IconButton } from './IconButton'

/** Opens the help page that belongs to a screen. */
export const HelpButton = ({ onPress }: { onPress: () => void }) => (
  <IconButton icon="help-circle" label="Help" color="action" onPress={onPress} />
)
