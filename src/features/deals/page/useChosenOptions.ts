import { useNavigation } from '@react-navigation/native'
import { useForm } from '@/toolkit/forms/useForm'
import type { DealDetails } from '../types'

/** An option that somebody wants to buy. The quantity is a text, and empty until it is chosen. */
export interface ChosenOption {
  id: string
  qty: string
}

export type OptionChoice = ReturnType<typeof useChosenOptions>

/** The ticked options of a deal, in the order in which they were ticked, and the way on to the checkout. */
export function useChosenOptions({ deals_id, options, allowsMultiple }: DealDetails) {
  const navigation = useNavigation()
  /** One that the deal no longer has is unticked. */
  const known = (ticked: readonly ChosenOption[]) => ticked.filter(({ id }) => options.some((one) => one.id === id))

  const { field, submit } = useForm({
    initial: { ticked: [] as ChosenOption[] },
    rules: ({ ticked }) => [
      [known(ticked).length > 0, 'Please select one option.', 'ticked'],
      [known(ticked).every(({ qty }) => qty), 'Please select quantity.', 'ticked'],
    ],
    toastOptions: { type: 'warning' },
    send: ({ ticked }) => ({
      next: () => navigation.navigate('ConfirmDeals', { deals_id, option_id1: known(ticked) }),
    }),
  })
  const { value, onChange, error } = field('ticked')
  const chosen = known(value)

  const toggle = (id: string) => {
    if (!allowsMultiple) onChange([{ id, qty: '1' }])
    else if (chosen.some((option) => option.id === id)) onChange(chosen.filter((option) => option.id !== id))
    else onChange([...chosen, { id, qty: '' }])
  }
  const setQuantity = (id: string, qty: string) =>
    onChange(chosen.map((option) => (option.id === id ? { id, qty } : option)))

  return { chosen, error, toggle, setQuantity, buy: submit }
}
