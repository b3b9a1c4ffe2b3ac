import { useNavigation } from '@react-navigation/native'
import { useState, type ReactNode } from 'react'
import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch, useFormName, useUser } from '@/core/store/hooks'
import { kindOf } from '@/features/content/kinds'
import { useAnswer, type Asked } from '@/features/payments/awaitScreen'
import type { PaymentMeans } from '@/features/payments/types'
import type { ScreenProps } from '@/navigation/routes'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { costsMoney } from '@/toolkit/rules/money'
import { Column } from '@/toolkit/ui/layout/Box'
import { SuccessCard } from '@/toolkit/ui/overlays/SuccessCard'
import { RichText } from '@/toolkit/ui/text/RichText'
import { Text } from '@/toolkit/ui/text/Text'
import { plainTitle } from '../offer/boostRules'
import { listsReordered } from '../offer/listsReordered'
import { askPrice } from '../offer/requests'
import type { BoostParams, ExtraParams } from '../types'
import { buyBoost } from './buyBoost'
import { FeePage } from './FeePage'

/** Pays for a boost or a promotion, or answers `payForExtra`. */
export default function Boost({ route: { params } }: ScreenProps<'Boost'>) {
  return 'label' in params ? <ExtraFee params={params} /> : <BoostFee {...params} />
}

function BoostFee({ isFrom, data: id, price: shownPrice = '', day, productName = '' }: BoostParams) {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const user = useUser()
  const from = useFormName()
  const kind = kindOf('BoostType', isFrom)
  const [price, setPrice] = useState(shownPrice)
  const order = kind && id && costsMoney(price) ? { kind, id, price, day } : undefined
  const [isPaid, setPaid] = useState(false)

  const [pay] = useSubmit(async (means: PaymentMeans, wantsNewCard: boolean) => {
    if (!order || !user) return
    const { ok, failure } = await underLoader(buyBoost(order, { from, user, means, wantsNewCard }))
    if (ok) dispatch(listsReordered(order.kind))
    setPaid(ok)
    // It may have been refused for a price that isn't known here yet.
    if (!ok && !failure) setPrice((await askPrice(order.kind, day)) ?? price)
  })

  const [label, done] = day ? ['Promote', 'promoted'] : ['Boost', 'boosted']
  return (
    <>
      <FeePage
        title={(kind && plainTitle(kind, productName)) || label}
        fee={{ label, name: label, price }}
        disabled={!order || !user}
        unchosenText="Please select card or add card for checkout"
        onPay={pay}
      >
        {kind === 'post' ? (
          <RichText html={productName} variant="post" limit={60} />
        ) : (
          <Description>
            <Text align="center">
              <Text weight="bold">Bring your listing at top</Text> of the page in all products and selected category
              list
            </Text>
          </Description>
        )}
        <Text variant="display" align="center">
          Get 5x of more views
        </Text>
      </FeePage>
      <SuccessCard
        visible={isPaid}
        onClose={() => setPaid(false)}
        text={`Your Item has been ${done}. You will see it near the top of the feed in just a few minutes.`}
        onDone={navigation.goBack}
      />
    </>
  )
}

function ExtraFee({ params }: { params: ExtraParams & Asked }) {
  const { isFrom, label: name, price, ListingTitle, categoryPath } = params
  const answer = useAnswer({ name: 'Boost', params })
  if (isFrom === 'communityListing') {
    return <FeePage onPay={answer} title="Community Share Pay" fee={{ label: 'Fees', name, price }} />
  }
  return (
    <FeePage onPay={answer} title="Complete Listing" fee={{ label: 'Listing Fees', name, price }}>
      <Text variant="heading" align="center" lines={2}>
        {ListingTitle || name}
      </Text>
      <Description>
        <Text variant="title" align="center">
          {categoryPath || name}
        </Text>
        <Text color="secondary" align="center">
          Complete payment to publish. Free for subscribers. All payments are final and non-refundable.
        </Text>
      </Description>
    </FeePage>
  )
}

const Description = ({ children }: { children: ReactNode }) => (
  <Column ground="page" radius="card" pad={16} gap={4} justify="center" style={{ minHeight: 80 }}>
    {children}
  </Column>
)
