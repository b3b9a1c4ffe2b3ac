import { useHelpPage } from '@/features/help/useHelpPage'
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
  const { isPublished, open } = useHelpPage(id)
  return (
    <Text
      variant={variant}
      weight="semiBold"
      color="action"
      accessibilityRole="link"
      onPress={() => isPublished && open()}
    >
      {title}
    </Text>
  )
}
