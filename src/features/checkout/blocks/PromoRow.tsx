import { useState } from 'react'
import { useAppDispatch } from '@/core/store/hooks'
import { clearPromocode } from '@/features/purchase/buyNowSlice'
import { twoDecimals } from '@/toolkit/rules/money'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import type { Checkout } from '../rules/checkout'
import { ApplyPromoPopUp } from './ApplyPromoPopUp'
import { Outlined } from './Outlined'

/** The way to a promo code, or the one that counts. */
export function PromoRow({ checkout: { purchase, amounts } }: { checkout: Checkout }) {
  const dispatch = useAppDispatch()
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      {purchase.promocodeDetails?.product_price ? (
        <Outlined>
          <Icon name="percentage" size={20} color="action" />
          <Text variant="title" color="action" lines={1} style={{ flex: 1 }}>
            {`PROMO : ${purchase.promocode.toUpperCase()}`}
          </Text>
          <IconButton icon="x" label="Remove promo code" onPress={() => dispatch(clearPromocode())} />
        </Outlined>
      ) : (
        <Touch onPress={() => setOpen(true)}>
          <Outlined>
            <Icon name="percentage" size={20} />
            <Text variant="title" style={{ flex: 1 }}>
              Apply Promo
            </Text>
            <Icon name="chevron-right" size={18} color="placeholder" />
          </Outlined>
        </Touch>
      )}
      <ApplyPromoPopUp price={twoDecimals(amounts.promoBasePrice)} visible={isOpen} onClose={() => setOpen(false)} />
    </>
  )
}
