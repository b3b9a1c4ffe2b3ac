import { toast } from '@/core/signals/overlays'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { changePurchase } from '@/features/purchase/buyNowSlice'
import { checkPromoCode } from '@/features/purchase/checkPromoCode'
import { problemOf } from '@/toolkit/forms/problemOf'
import { useForm } from '@/toolkit/forms/useForm'
import { asTyped, ValidateInputTextNumberSpace } from '@/toolkit/rules/validators'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { Column } from '@/toolkit/ui/layout/Box'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import type { OverlayProps } from '@/toolkit/ui/overlays/Overlay'

interface Props extends Pick<OverlayProps, 'visible' | 'onClose'> {
  /** The items' amount. */
  price: string
}

/** Asks for a promo code. The purchase gets it once the server has accepted it. */
export const ApplyPromoPopUp = ({ visible, ...props }: Props) => (
  <Dialog title="Enter Promocode" dismissable={false} visible={visible} onClose={props.onClose}>
    <PromoForm {...props} />
  </Dialog>
)

function PromoForm({ price, onClose }: Omit<Props, 'visible'>) {
  const dispatch = useAppDispatch()
  // An offer that is made again brings its code along, unchecked.
  const earlier = useAppSelector((state) => state.buyNow.promocode)

  const form = useForm({
    initial: { promocode: earlier },
    rules: ({ promocode }) => [[promocode.trim() !== '', 'Promocode cannot be empty.', 'promocode']],
    send: async (typed) => {
      // A phone's keyboard puts a blank after each word that it completes.
      const promocode = typed.promocode.trim()
      const code = promocode.toUpperCase()
      const outcome = await checkPromoCode({ price, promocode: code, expiry_check: '1' })
      if (!outcome.ok) return problemOf(outcome, 'promocode')
      const next = () => {
        dispatch(changePurchase({ promocode, promocodeDetails: outcome.data, promoCheckedFor: price }))
        onClose()
        toast(`${code}, applied.`, { type: 'success' })
      }
      return { next }
    },
  })

  return (
    <Column gap={16}>
      <TextField
        autoFocus
        hideLabel
        label="Promocode"
        placeholder="Promocode Here"
        autoCapitalize="characters"
        autoCorrect={false}
        filter={asTyped(ValidateInputTextNumberSpace)}
        onSubmit={form.submit}
        {...form.field('promocode')}
      />
      <AppButton label="Apply" busy={form.isBusy} onPress={form.submit} />
    </Column>
  )
}
