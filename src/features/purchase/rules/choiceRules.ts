import type { Settings } from '@/core/session/rules'
import { deliveryMethods } from '@/features/product/rules/deliveryMethods'
import { valuesOf, variantFields } from '@/features/product/rules/variants'
import type { ProductDetails } from '@/features/product/types'
import type { FieldRule } from '@/toolkit/rules/firstFailing'
import type { Choices, VariantChoice } from '../types'
import { chosenStock } from './choice'

/** Every field of a product's variants needs one of its values, and the piece must be in stock. */
export function variantRules(product: ProductDetails, choice: VariantChoice): FieldRule<keyof VariantChoice>[] {
  const { variants, oldVariants } = product
  const lists = oldVariants ? [oldVariants] : variantFields(variants, choice.multipleVariant)
  const field = oldVariants ? 'variant' : 'multipleVariant'
  const chosen = [choice[field]].flat()
  return [
    [chosenStock(product, choice) !== 0, 'Out of Stock.', field],
    ...lists.map(({ title, values }, place): FieldRule<typeof field> => [
      values.some((value) => value === chosen[place]),
      `Please select ${title}`,
      field,
    ]),
  ]
}

/** What must be chosen before a purchase goes on. */
export const choiceRules = (
  product: ProductDetails,
  settings: Settings | null,
  choices: Choices,
): FieldRule<keyof Choices>[] => [
  [
    deliveryMethods(product, settings).some(({ orderType }) => orderType === choices.orderType),
    'Please select a delivery method',
    'orderType',
  ],
  ...variantRules(product, choices),
]

/** What needs no asking: the only way of delivery, and the only combination. */
export function obviousChoices(product: ProductDetails, settings: Settings | null, choices: Choices) {
  const [method, otherMethod] = deliveryMethods(product, settings)
  const [combination, otherCombination] = product.variants
  const obvious: Partial<Choices> = {}
  if (method && !otherMethod && choices.orderType === '0') obvious.orderType = method.orderType
  if (combination && !otherCombination && !choices.multipleVariant.length) {
    obvious.multipleVariant = valuesOf(combination)
  }
  return obvious
}
