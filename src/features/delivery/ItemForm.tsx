import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { toast } from '@/core/signals/overlays'
import { useTapGuard } from '@/toolkit/taps/useTapGuard'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { ItemFields } from './items/ItemFields'
import { itemLimitProblem } from './rules/itemLimit'
import type { DeliveryItem } from './types'

interface Props {
  items: DeliveryItem[]
  onChange: (items: DeliveryItem[]) => void
  limit: string | undefined
  /** The place of the item to change. Without it, the form makes a new one. */
  index: string | undefined
}

/** The whole screen that adds an item to an `ItemList`, or changes one. */
export function ItemForm({ items, onChange, limit, index }: Props) {
  const navigation = useNavigation()
  // "ADD MORE" starts the next round, with an empty form.
  const [round, setRound] = useState(0)
  useTapGuard(round)
  const [edited, setEdited] = useState(index === undefined ? undefined : items[Number(index)])

  const keep = (item: DeliveryItem, addsMore: boolean) => {
    onChange(edited ? items.map((one, place) => (place === Number(index) ? item : one)) : [...items, item])
    if (!addsMore) return navigation.goBack()
    toast('Item saved. Please enter details of another item.')
    setEdited(undefined)
    setRound(round + 1)
  }

  return (
    <Column fill ground="surface">
      <HeaderBar title="Delivery" />
      <ItemFields key={round} item={edited} noRoom={itemLimitProblem(items.length + 1, limit)} onSave={keep} />
    </Column>
  )
}
