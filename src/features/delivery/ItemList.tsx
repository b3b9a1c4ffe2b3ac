import { Fragment } from 'react'
import { toast } from '@/core/signals/overlays'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'
import { ItemRow } from './items/ItemRow'
import { itemLimitProblem, noItems } from './rules/itemLimit'
import type { DeliveryItem } from './types'

interface Props {
  items: DeliveryItem[]
  onChange: (items: DeliveryItem[]) => void
  /** How many can be listed, if there is an end to it. */
  limit: string | undefined
  /** Opens the screen with the `ItemForm`. */
  onOpenForm: (params?: { index: string }) => void
  onNext: () => void
}

/** The step that lists what the driver is to carry, below its header. */
export function ItemList({ items, onChange, limit, onOpenForm, onNext }: Props) {
  const add = () => {
    const problem = itemLimitProblem(items.length + 1, limit)
    if (problem) toast(problem)
    else onOpenForm()
  }

  return (
    <KeyboardPage gap={16} footer={<FormBar label="Next" onPress={() => (items.length ? onNext() : toast(noItems))} />}>
      <Heading>Items</Heading>
      <AppButton label="Add Item" kind="secondary" icon="plus" onPress={add} />
      {!items.length && (
        <Text color="secondary" align="center">
          Add Item(s) moving at a time.
        </Text>
      )}
      <Column gap={12}>
        {items.map((item, place) => (
          <Fragment key={place}>
            {place > 0 && <Divider />}
            <ItemRow item={item}>
              <Row>
                <AppButton
                  kind="text"
                  label="Edit"
                  about={item.name}
                  onPress={() => onOpenForm({ index: String(place) })}
                />
                <AppButton
                  kind="text"
                  label="Delete"
                  about={item.name}
                  onPress={() => onChange(items.filter((_, other) => other !== place))}
                />
              </Row>
            </ItemRow>
          </Fragment>
        ))}
      </Column>
    </KeyboardPage>
  )
}
