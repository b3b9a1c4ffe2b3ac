import { useState } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { refreshUser } from '@/core/session/refreshUser'
import { isPremium } from '@/core/session/rules'
import { toast } from '@/core/signals/overlays'
import { useAppDispatch } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { choosePayment } from '@/features/payments/choosePayment'
import { PaymentRow } from '@/features/payments/PaymentRow'
import type { PaymentMeans } from '@/features/payments/types'
import type { ScreenProps } from '@/navigation/routes'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { useWhenInFront } from '@/toolkit/forms/useWhenInFront'
import { toLocalFromUtc } from '@/toolkit/rules/dates'
import { useRequest } from '@/toolkit/screens/useRequest'
import { AppImages } from '@/toolkit/theme/images'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Text } from '@/toolkit/ui/text/Text'
import { fetchPremiumPlan } from '../premiumPlan'
import { cancelMembership, getSubscriptionsDetail, subscribe } from './membership'

const benefits = [
  { title: '2x more visibility', picture: AppImages.moreVisibility },
  { title: 'Unlimited listings', picture: AppImages.unlimitedListings },
  { title: 'Free boost every 7 days', picture: AppImages.boost },
  { title: 'Generate leads', picture: AppImages.leads },
  { title: 'Contact us on each listing', picture: AppImages.contactForm },
  { title: 'Premium gold icon', picture: AppImages.premium },
  { title: 'Custom tab with free text', picture: AppImages.freeText },
  { title: 'Business details on profile', picture: AppImages.businessProfile },
  { title: 'Call now icon for all viewers', picture: AppImages.call },
]

export default function GoPremium({ navigation }: ScreenProps<'GoPremium'>) {
  const dispatch = useAppDispatch()
  const whenInFront = useWhenInFront()
  const user = useLoginGate()
  const isMember = isPremium(user)
  const subscription_id = user?.subscription_id ?? ''
  const detail = useRequest(() => getSubscriptionsDetail({ subscription_id }), isMember ? subscription_id : null).data

  // The membership may have begun or ended on another device.
  const profile = useRequest(() => dispatch(refreshUser()), user ? 'profile' : null)
  const plans = useRequest(() => dispatch(fetchPremiumPlan()))
  const plan = plans.data

  const leaveWith = (text: string) => {
    toast(text, { type: 'success', duration: 5000 })
    whenInFront(() => navigation.navigate('profile'))
  }

  const [means, setMeans] = useState<PaymentMeans>()
  const [goPremium, isJoining] = useSubmit(async () => {
    if (!user || !plan) return
    const chosen =
      means ??
      (await choosePayment({ remember: false, applePay: { name: 'Premium', amount: plan.subscription_price } }))
    setMeans(chosen)
    // A saved card is shown first, and charged only by the next press.
    if (!chosen || (!means && chosen.kind === 'saved')) return
    const { ok, failure } = await dispatch(subscribe(user, plan, chosen))
    if (ok) leaveWith('Congratulations! You have successfully obtained Premium!')
    // Without an answer the next press tries the same again.
    if (failure) return
    // After a refusal it asks for another card. There may be another price now, or a membership.
    setMeans(undefined)
    if (!ok) for (const old of [plans, profile]) old.reload()
  })

  const [cancel, isCancelling] = useSubmit(async () => {
    const outcome = detail && (await dispatch(cancelMembership(detail)))
    if (outcome?.ok) leaveWith('Your Premium subscription has been successfully canceled.')
  })

  // Whoever has cancelled can join again. The page doesn't turn into its opposite while it is about to leave.
  const offersCancel = isCancelling || (isMember && subscription_id !== '' && !isJoining)

  return (
    <Column fill ground="surface">
      <HeaderBar title="" />
      <ScrollView>
        <Column pad={16} gap={16}>
          <Row gap={16}>
            <Column fill>
              <Text variant="display" accessibilityRole="header">
                {`${offersCancel ? 'Cancel' : 'Join'} Vicinora\nPremium`}
              </Text>
            </Column>
            <AppImage source={AppImages.premiumMembership} fit="contain" bare style={styles.crown} />
          </Row>
          {detail?.status === 'active' && (
            <Text color="error">{`Expired premium : ${toLocalFromUtc(detail.plan_period_end, 'DD MMM YYYY')}`}</Text>
          )}
          {means && means.kind !== 'applePay' && <PaymentRow remember={false} value={means} onChange={setMeans} />}
          <Column role="list" gap={12}>
            {benefits.map(({ title, picture }) => (
              <Row key={title} role="listitem" gap={12}>
                <Column ground="page" radius="field" pad={8}>
                  <AppImage source={picture} fit="contain" bare style={styles.benefit} />
                </Column>
                <Text variant="title" style={{ flexShrink: 1 }}>
                  {title}
                </Text>
              </Row>
            ))}
          </Column>
        </Column>
      </ScrollView>
      {offersCancel ? (
        <FormBar kind="destructive" label="Cancel membership" disabled={!detail} busy={isCancelling} onPress={cancel} />
      ) : (
        <BottomBar>
          {plan && (
            <Text variant="header" lines={1}>
              {`$${plan.subscription_price}/Month`}
            </Text>
          )}
          <AppButton fill label="Go Premium" disabled={!plan} busy={isJoining} onPress={goPremium} />
        </BottomBar>
      )}
    </Column>
  )
}

const styles = StyleSheet.create({
  crown: { width: 80, height: 80 },
  benefit: { width: 32, height: 32 },
})
