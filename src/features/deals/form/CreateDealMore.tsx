import { useState } from 'react'
import type { ScreenProps } from '@/navigation/routes'
import { useDiscardGuard } from '@/toolkit/back/useDiscardGuard'
import { useForm } from '@/toolkit/forms/useForm'
import { useRequest } from '@/toolkit/screens/useRequest'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { Heading } from '@/toolkit/ui/text/Heading'
import { serviceType } from '../rules/codes'
import { offerRules } from '../rules/dealFormRules'
import { CouponOffer } from './CouponOffer'
import { useDealDraft } from './dealFormSlice'
import { dealsSetting } from './requests'
import type { DealDraft, OfferDraft } from './types'
import { lossOfDeal } from './lossOfDeal'
import { VoucherOffer } from './VoucherOffer'

/** Whoever opens the page for a new deal means to give a coupon. */
const offerOf = (draft: DealDraft): OfferDraft => ({
  service_type: draft.deals_id ? draft.service_type : serviceType.coupon,
  code_type: draft.code_type,
  discount_code: draft.discount_code,
  discount_type: draft.discount_type,
  discount_value: draft.discount_value,
  option_array: draft.option_array,
  limit_pur_per_person: draft.limit_pur_per_person,
})

/**
 * The offer as "Save" leaves it. A code makes a coupon of any deal without vouchers, and a coupon that was there `before`
 * is taken off by emptying both its code and its value.
 */
function settled(offer: OfferDraft, before: OfferDraft): OfferDraft {
  if (offer.service_type === serviceType.voucher) return offer
  if (offer.discount_code) return { ...offer, service_type: serviceType.coupon }
  const isTakenOff = before.discount_code !== '' && offer.discount_value === ''
  return isTakenOff ? { ...offer, service_type: serviceType.plain } : offer
}

/** What the deal offers: its vouchers or its coupon. The draft gets it with "Save", and nothing of what is discarded. */
export default function CreateDealMore({ navigation, route }: ScreenProps<'CreateDealMore'>) {
  const { draft, onChange } = useDealDraft()
  const [initial] = useState(() => offerOf(draft))
  const settings = useRequest(() => dealsSetting())

  const form = useForm({
    initial,
    rules: (offer) => offerRules(settled(offer, initial)),
    send: (offer) => {
      onChange(settled(offer, initial))
      return { next: navigation.goBack }
    },
    checksFirst: route.params?.checksFirst,
  })
  const { values, field, set } = form
  useDiscardGuard(form.hasChanged, lossOfDeal)

  return (
    <Column fill ground="surface">
      <HeaderBar
        title="Add discount code"
        hasLongTitle
        hasWideControls
        right={<AppButton kind="header" label="Save" onPress={form.submit} />}
      />
      <KeyboardPage gap={24}>
        <Heading>What is your offer to customers ?</Heading>
        {values.service_type === serviceType.voucher ? (
          <VoucherOffer
            options={field('option_array')}
            limit={field('limit_pur_per_person')}
            percentage={settings.data?.deals_percentage ?? ''}
          />
        ) : (
          <CouponOffer
            coupon={values}
            onChange={set}
            codeError={field('discount_code').error}
            valueError={field('discount_value').error}
          />
        )}
      </KeyboardPage>
    </Column>
  )
}
