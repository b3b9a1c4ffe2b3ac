import { useNavigation } from '@react-navigation/native'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { openHelpPage } from '@/features/help/openHelpPage'
import { HideHelpItem } from '@/toolkit/rules/helpPages'
import type { TextVariant } from '@/toolkit/theme/tokens'
import { Text } from '@/toolkit/ui/text/Text'

interface Props {
  /** One of `HELP_PAGE_IDS`. */
  id: string
  title: string
  /** The variant of the surrounding text. */
  variant?: TextVariant
}

/** A link to a help page within a text. Does nothing if the page isn't published. */
export function HelpLink({ id, title, variant }: Props) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const isPublished = useAppSelector((state) => HideHelpItem(state.help.helpList, id))
  return (
    <Text
      variant={variant}
      weight="semiBold"
      color="action"
      accessibilityRole="link"
      onPress={() => isPublished && void dispatch(openHelpPage(id, navigation))}
    >
      {title}
    </Text>
  )
}
