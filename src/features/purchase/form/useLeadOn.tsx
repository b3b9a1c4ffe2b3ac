import { useNavigation } from '@react-navigation/native'
import { alert } from '@/core/signals/overlays'
import { underLoader } from '@/core/signals/underLoader'
import type { ProductDetails } from '@/features/product/types'
import { D2DAvailableSendThisMessageToSellerComponent } from '@/toolkit/ui/text/D2DAvailableSendThisMessageToSellerComponent'
import type { NextStep } from '../rules/nextStep'
import type { Choices } from '../types'
import { askForDoorToDoor } from './askForDoorToDoor'

/** The roads from the form towards the checkout. */
export function useLeadOn(product: ProductDetails, buyerId: string, fromOffer: boolean) {
  const navigation = useNavigation()
  const { product_id } = product

  const send = async () => {
    if (await underLoader(askForDoorToDoor(product, buyerId))) navigation.goBack()
  }

  return {
    checkout: ({ orderType }) => navigation.navigate('confirmOrderScreen', { orderType, fromOffer }),
    homeDeliveryAddress: () => navigation.navigate('AddHomeDeliveryAddress', { product_id, fromOffer }),
    doorToDoorAddress: () => navigation.navigate('VicinoraD2DOfferAddress'),
    askSeller: () =>
      alert('Delivery - Door To Door', <D2DAvailableSendThisMessageToSellerComponent />, [
        { text: 'SEND', onClick: send },
        { text: 'LATER' },
      ]),
  } satisfies Record<NextStep, (choices: Choices) => void>
}
