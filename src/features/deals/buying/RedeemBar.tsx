import { useState } from 'react'
import type { Outcome } from '@/core/api/answer'
import { askToConfirm } from '@/core/signals/askToConfirm'
import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch } from '@/core/store/hooks'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { BottomSheet } from '@/toolkit/ui/overlays/BottomSheet'
import { SheetScroll } from '@/toolkit/ui/overlays/SheetScroll'
import { Text } from '@/toolkit/ui/text/Text'
import { purchaseDetails } from '../purchaseDetails'
import { redeemAllVouchers, redeemVoucher } from '../requests'
import type { PurchaseDetails, Voucher } from '../types'

/** Uses up the vouchers of a purchase, one by one or all at once. */
export function RedeemBar({ purchase }: { purchase: PurchaseDetails }) {
  const { order_id, state, vouchers } = purchase
  const dispatch = useAppDispatch()
  const [isOpen, setOpen] = useState(false)

  const [redeem] = useSubmit(async (send: () => Promise<Outcome<unknown>>) => {
    const text = 'Confirm redeem to use deal. Once confirmed, deal can not be used again.'
    if (!(await askToConfirm('Use Deal', text, ['Confirm Redeem', 'Cancel']))) return
    setOpen(false)
    // Whatever the answer, the page then shows which vouchers are left.
    await underLoader(send().then(() => dispatch(purchaseDetails.ask(order_id))))
  })
  const redeemOne = ({ id, option_id }: Voucher) => redeem(() => redeemVoucher({ order_id, re_id: id, option_id }))

  return (
    <>
      <BottomBar>
        {state === 'redeemed' ? (
          <Row fill justify="center" ground="good" radius="full" style={{ height: 40 }}>
            <Text variant="heading" color="white">
              Redeemed
            </Text>
          </Row>
        ) : (
          <AppButton fill label="Redeem Deal" onPress={() => setOpen(true)} />
        )}
      </BottomBar>
      <BottomSheet title="Redeemed Deal" hasCross visible={isOpen} onClose={() => setOpen(false)}>
        <SheetScroll>
          <Column gap={16}>
            <Text color="secondary">Confirm Redeem to use deal. Once confirmed, deal can not be used again.</Text>
            <AppButton label="Redeem All" onPress={() => redeem(() => redeemAllVouchers({ order_id }))} />
            <Text variant="title" accessibilityRole="header">
              Purchase Deals:
            </Text>
            <Column>
              {vouchers.map((voucher, place) => (
                <Column key={voucher.id}>
                  {place > 0 && <Divider />}
                  <VoucherRow voucher={voucher} place={place} onRedeem={() => redeemOne(voucher)} />
                </Column>
              ))}
            </Column>
          </Column>
        </SheetScroll>
      </BottomSheet>
    </>
  )
}

interface VoucherProps {
  voucher: Voucher
  place: number
  onRedeem: () => void
}

function VoucherRow({ voucher: { option_name, isRedeemed }, place, onRedeem }: VoucherProps) {
  return (
    <Row gap={12} style={{ minHeight: 52 }}>
      <Column fill>
        <Text lines={2}>{option_name}</Text>
      </Column>
      {isRedeemed ? (
        <Text variant="title" color="good">
          Redeemed
        </Text>
      ) : (
        <AppButton kind="small" label="Redeem" about={`${option_name}, ${place + 1}`} onPress={onRedeem} />
      )}
    </Row>
  )
}
