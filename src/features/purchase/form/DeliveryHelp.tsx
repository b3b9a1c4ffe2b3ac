import { useEffect } from 'react'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { preloadHelpList } from '@/features/help/helpSlice'
import { HELP_PAGE_IDS } from '@/features/help/rules/helpPages'
import { useHelpPage } from '@/features/help/useHelpPage'
import { HelpButton } from '@/toolkit/ui/buttons/HelpButton'
import { Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'

/** Leads to the help page for the chosen way of delivery, while that page is published. */
export function DeliveryHelp({ isDoorToDoor }: { isDoorToDoor: boolean }) {
  const dispatch = useAppDispatch()
  const isKnown = useAppSelector((state) => state.help.helpList.length > 0)
  useEffect(() => {
    if (!isKnown) void dispatch(preloadHelpList())
  }, [dispatch, isKnown])

  const page = isDoorToDoor ? HELP_PAGE_IDS.MAKE_OFFER_DOOR_TO_DOOR_HELP : HELP_PAGE_IDS.SHIPPING_PICK_UP_HELP
  const { isPublished, open } = useHelpPage(page)
  if (!isPublished) return null
  return (
    <Row justify="between" gap={12} pad={12} ground="page" radius="field">
      <Text style={{ flexShrink: 1 }}>Shipping, Pickup and Delivery Help</Text>
      <HelpButton onPress={open} />
    </Row>
  )
}
