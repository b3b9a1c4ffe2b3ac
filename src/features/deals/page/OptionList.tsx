import { View } from 'react-native'
import { Toggle } from '@/toolkit/ui/choices/Toggle'
import { Field } from '@/toolkit/ui/fields/Field'
import { SelectField } from '@/toolkit/ui/fields/SelectField'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Disabled } from '@/toolkit/ui/layout/Disabled'
import { Section } from '@/toolkit/ui/layout/Section'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { OptionPrice } from '../OptionPrice'
import { quantitiesUpTo } from '../rules/quantities'
import type { DealDetails } from '../types'
import type { OptionChoice } from './useChosenOptions'

interface Props {
  deal: DealDetails
  choice: OptionChoice
}

/** What can be bought of a deal: several options with a quantity each, or a single one. */
export function OptionList({ deal: { options, allowsMultiple, limit }, choice }: Props) {
  const { chosen, error, toggle, setQuantity } = choice
  const quantities = quantitiesUpTo(limit)
  const [role, icons] = allowsMultiple
    ? (['checkbox', ['square-check', 'square']] as const)
    : (['radio', ['circle-dot', 'circle']] as const)

  return (
    <Section title="Options">
      <Field error={error}>
        <View role={allowsMultiple ? 'group' : 'radiogroup'} aria-label="Options">
          {options.map(({ id, option_title, regular_price, buyer_amount, discount_percentage }) => {
            const ticked = chosen.find((option) => option.id === id)
            return (
              <Row key={id} gap={12} padY={6}>
                <Column fill>
                  <Toggle
                    role={role}
                    label={`${option_title}, $${buyer_amount}`}
                    value={!!ticked}
                    onChange={() => toggle(id)}
                  >
                    <Icon
                      name={ticked ? icons[0] : icons[1]}
                      filled={!!ticked}
                      size={22}
                      color={ticked ? 'action' : 'border'}
                    />
                    <Column fill gap={2}>
                      <Text variant="title">{option_title}</Text>
                      <OptionPrice regular={regular_price} price={buyer_amount} discount={discount_percentage} />
                    </Column>
                  </Toggle>
                </Column>
                {allowsMultiple && (
                  <View style={{ width: 116 }}>
                    <Disabled when={!ticked}>
                      <SelectField
                        hideLabel
                        label={`Quantity of ${option_title}`}
                        title="Quantity"
                        placeholder="Quantity"
                        items={quantities.map((value) => ({ value, label: value }))}
                        value={ticked?.qty}
                        onChange={(qty) => setQuantity(id, qty)}
                      />
                    </Disabled>
                  </View>
                )}
              </Row>
            )
          })}
        </View>
      </Field>
    </Section>
  )
}
