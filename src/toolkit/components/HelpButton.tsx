import { HeaderButton } from './HeaderButton'

interface Props {
  /** The help page, one of `HELP_PAGE_IDS`. */
  id: string
  onOpen: (id: string) => void
}

export const HelpButton = ({ id, onOpen }: Props) => (
  <HeaderButton icon="help-circle" label="Help" color="action" onPress={() => onOpen(id)} />
)
