import { HELP_PAGE_IDS } from '@/features/help/rules/helpPages'
import { useHelpPage } from '@/features/help/useHelpPage'
import { Text } from '@/toolkit/ui/text/Text'

/** What one agrees to with a purchase. A link works once its page is published. */
export const SmallPrint = () => (
  <Text variant="note" color="secondary" align="center">
    {'By clicking below, I agree to the '}
    <PageLink id={HELP_PAGE_IDS.DEAL_TERMS_OF_USE} label="Terms of Use" />
    {' and '}
    <PageLink id={HELP_PAGE_IDS.DEAL_REFUND_POLICY} label="Refund Policy." />
  </Text>
)

function PageLink({ id, label }: { id: string; label: string }) {
  const { isPublished, open } = useHelpPage(id)
  return (
    <Text
      variant="note"
      weight="semiBold"
      color="action"
      accessibilityRole="link"
      onPress={() => isPublished && open()}
      style={{ textDecorationLine: 'underline' }}
    >
      {label}
    </Text>
  )
}
