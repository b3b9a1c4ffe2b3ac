import { useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { preloadHelpList } from '@/features/help/helpSlice'
import { openHelpPage } from '@/features/help/openHelpPage'
import { HELP_PAGE_IDS, HideHelpItem } from '@/toolkit/rules/helpPages'
import { HelpButton } from '@/toolkit/ui/buttons/HelpButton'
import { Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'

/** Leads to the help page for the chosen way of delivery, while that page is published. */
export function DeliveryHelp({ isDoorToDoor }: { isDoorToDoor: boolean }) {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const helpList = useAppSelector((state) => state.help.helpList)
  const isKnown = helpList.length > 0
  useEffect(() => {
    if (!isKnown) void dispatch(preloadHelpList())
  }, [dispatch, isKnown])

  const page = isDoorToDoor ? HELP_PAGE_IDS.MAKE_OFFER_DOOR_TO_DOOR_HELP : HELP_PAGE_IDS.SHIPPING_PICK_UP_HELP
  if (!HideHelpItem(helpList, page)) return null
  return (
    <Row justify="between" gap={12} pad={12} ground="page" radius="field">
      <Text style={{ flexShrink: 1 }}>Shipping, Pickup and Delivery Help</Text>
      <HelpButton onPress={() => dispatch(openHelpPage(page, navigation))} />
    </Row>
  )
}
