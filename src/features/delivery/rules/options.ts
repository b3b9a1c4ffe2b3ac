import { parseJSONList } from '@/toolkit/rules/json'
import type { DeliveryOption, WorkingOption } from '../types'

const mostStairs = 100

export const isCounted = ({ type }: Pick<DeliveryOption, 'type'>) => type === 'stairs' || type === 'number'

/** What a drop-down or radio option of the catalogue offers. */
export const entriesOf = ({ value }: DeliveryOption) => (value ? value.split(',') : [])

/** The highest count that a counted option of the catalogue takes. */
export const largestCount = (option: DeliveryOption) =>
  option.type === 'stairs' ? mostStairs : Number(entriesOf(option)[1]) || 1

const firstCount = (option: DeliveryOption) => (isCounted(option) ? '1' : null)

/** The catalogue as a new form shows it: only the stairs are ticked. */
export const freshOptions = (catalogue: readonly DeliveryOption[]): WorkingOption[] =>
  catalogue.map((option) => ({ ...option, isSelected: option.type === 'stairs', myvalue: firstCount(option) }))

/** The catalogue with an earlier selection ticked. A count is never without its value. */
export const restoredOptions = (
  catalogue: readonly DeliveryOption[],
  selection: readonly Pick<DeliveryOption, 'option_id' | 'value'>[],
): WorkingOption[] =>
  catalogue.map((option) => {
    const chosen = selection.find(({ option_id }) => option_id === option.option_id)
    return { ...option, isSelected: !!chosen, myvalue: chosen?.value || firstCount(option) }
  })

/** An option after a tap on its box. Each tick starts from the first count or entry. */
export function toggled(option: WorkingOption): WorkingOption {
  if (option.isSelected) return { ...option, isSelected: false }
  const first = option.type === 'nooption' ? null : (firstCount(option) ?? entriesOf(option)[0] ?? null)
  return { ...option, isSelected: true, myvalue: first }
}

/** What has been ticked, each with its chosen value: the form in which options are sent and kept. */
export const selectionOf = (options: readonly WorkingOption[]): DeliveryOption[] =>
  options.flatMap(({ isSelected, myvalue, ...option }) => (isSelected ? { ...option, value: myvalue } : []))

/** A selection as a buyer's forms send it: empty if there was no catalogue to choose from. */
export const selectionField = (options: readonly WorkingOption[]) =>
  options.length ? JSON.stringify(selectionOf(options)) : ''

/** The selection in a record's JSON text. */
export const readSelection = (text: unknown) => parseJSONList<DeliveryOption>(text).filter(Boolean)
