import { useAppSelector } from '@/core/store/hooks'
import { HELP_PAGE_IDS } from '@/features/help/rules/helpPages'
import { useHelpPage } from '@/features/help/useHelpPage'
import { hadDoorToDoor } from '@/features/listing/rules/deliveryRules'
import { useFreshSettings } from '@/features/listing/useFreshSettings'
import { productSetStatus } from '@/features/product/rules/productStatus'
import { isForSale } from '@/features/product/rules/stock'
import { Column } from '@/toolkit/ui/layout/Box'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'

/** What the step is for, above its fields. */
export function Introduction() {
  const settings = useFreshSettings()
  const help = useHelpPage(HELP_PAGE_IDS.VICINORA_DOOR_TO_DOOR_LISTING)
  const isListedWithout = useAppSelector(({ addProduct }) => {
    const edited = addProduct.edit_product_data
    if (!edited || hadDoorToDoor(addProduct)) return false
    return isForSale(edited) || edited.product_status === productSetStatus.Pending
  })

  return (
    <Column gap={12}>
      <Column ground="page" radius="card" pad={12} gap={4}>
        <Heading>Vicinora Door To Door</Heading>
        {isListedWithout && (
          <Text color="secondary">
            Note:- Either Your listing is not eligible for Vicinora D2D service or we do not deliver from your area.
          </Text>
        )}
      </Column>
      <Heading>Enter Pick-Up Address</Heading>
      {settings?.isDropOffFree && (
        <Text color="secondary">
          Let us deliver from your address. Buyer will pay for Delivery. Your address stays safe with us.{' '}
          {help.isPublished && (
            <Text role="link" color="action" style={{ textDecorationLine: 'underline' }} onPress={help.open}>
              How&nbsp;it&nbsp;works&nbsp;?
            </Text>
          )}
        </Text>
      )}
    </Column>
  )
}
