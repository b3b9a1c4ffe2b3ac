import { useNavigation } from '@react-navigation/native'
import { Fragment } from 'react'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { openHelpPage } from '@/features/help/openHelpPage'
import { HELP_PAGE_IDS, HideHelpItem } from '@/features/help/rules/helpPages'
import { isDoorToDoor } from '@/features/orderRecord/rules/orderStatus'
import type { Order } from '@/features/orderRecord/types'
import { edge } from '@/toolkit/theme/tokens'
import { HelpButton } from '@/toolkit/ui/buttons/HelpButton'
import { Card } from '@/toolkit/ui/layout/Card'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { ListRow } from '@/toolkit/ui/layout/ListRow'

const topics = [
  { title: 'Cancellation Policy', id: HELP_PAGE_IDS.ORDER_CANCELLATION_POLICY },
  {
    title: 'Delivery Change Cancellation Policy',
    id: HELP_PAGE_IDS.DELIVERY_CHANGE_CANCELLATION_POLICY,
    appliesTo: isDoorToDoor,
  },
  { title: 'Refund Help', id: HELP_PAGE_IDS.REFUND_HELP },
]

export function OrderHelp({ order }: { order: Order }) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const helpList = useAppSelector((state) => state.help.helpList)
  const shown = topics.filter(({ id, appliesTo }) => HideHelpItem(helpList, id) && (!appliesTo || appliesTo(order)))
  if (shown.length === 0) return null

  return (
    <Card padX={edge} padY={0}>
      {shown.map(({ title, id }, place) => {
        const open = () => dispatch(openHelpPage(id, navigation))
        return (
          <Fragment key={id}>
            {place > 0 && <Divider />}
            <ListRow title={title} onPress={open} right={<HelpButton onPress={open} />} />
          </Fragment>
        )
      })}
    </Card>
  )
}
