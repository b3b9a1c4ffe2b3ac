import { useNavigation } from '@react-navigation/native'
import { useAppDispatch } from '@/core/store/hooks'
import { mobileRules } from '@/features/delivery/rules/addresses'
import { hasDriver } from '@/features/orderRecord/rules/orderStatus'
import { noCardText } from '@/features/payments/paymentRule'
import { useDiscardGuard } from '@/toolkit/back/useDiscardGuard'
import { useForm } from '@/toolkit/forms/useForm'
import { acceptanceRules } from '../rules/acceptanceRules'
import { isPending } from '../rules/offerState'
import type { Offer } from '../types'
import { acceptOrCancel, type Acceptance } from './answerOffer'

export type AcceptanceForm = ReturnType<typeof useAcceptance>

/** The form behind "ACCEPT". It has fields only where a driver will call at the seller's door. */
export function useAcceptance(offer: Offer) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const form = useForm<Acceptance>({
    initial: { time: undefined, agreesToHelpers: false, means: undefined, mobile: '' },
    rules: (values) =>
      hasDriver(offer)
        ? [
            ...acceptanceRules(offer, values),
            [values.means !== undefined, noCardText, 'means'],
            ...mobileRules(values.mobile, 'mobile'),
          ]
        : [],
    send: async (values) => {
      const isCancelled = await dispatch(acceptOrCancel(offer, values))
      if (isCancelled) return { next: () => navigation.goBack() }
    },
  })
  useDiscardGuard(form.hasChanged && isPending(offer))
  return form
}
