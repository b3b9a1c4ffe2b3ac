import { StyleSheet } from 'react-native'
import { askToConfirm } from '@/core/signals/askToConfirm'
import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch } from '@/core/store/hooks'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { colors, radii } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Text } from '@/toolkit/ui/text/Text'
import { dealDetails } from '../dealDetails'
import { redeemOffer } from '../requests'
import { serviceType } from '../rules/codes'
import type { DealDetails } from '../types'

/** Uses a coupon or a plain offer, which can be done once. */
export function RedeemButton({ deal: { deals_id, discount_code, offer, isUsed } }: { deal: DealDetails }) {
  const dispatch = useAppDispatch()

  const [redeem] = useSubmit(async () => {
    const text = 'Confirm use of this deal. Once redeemed, it cannot be undone.'
    if (!(await askToConfirm('Confirm Deal Usage', text, ['Use offer', 'Back']))) return
    const code = offer.service_type === serviceType.coupon ? discount_code : ''
    await underLoader(
      // Whatever the answer, the page then shows how the deal stands.
      redeemOffer({ deals_id, discount_code: code }).then(() => dispatch(dealDetails.ask(deals_id))),
    )
  })

  return (
    <Touch disabled={isUsed} onPress={redeem} style={[styles.circle, isUsed && styles.used]}>
      <Text variant="note" weight="bold" color="white" maxFontSizeMultiplier={1.2}>
        {isUsed ? 'Used' : 'Redeem'}
      </Text>
    </Touch>
  )
}

const styles = StyleSheet.create({
  circle: {
    width: 64,
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radii.full,
    backgroundColor: colors.text,
  },
  used: { backgroundColor: colors.good },
})
