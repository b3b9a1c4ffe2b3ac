import { settingsOf } from '@/core/session/settingsOf'
import { readUnderLoader } from '@/core/signals/underLoader'
import type { AppDispatch, AppState } from '@/core/store/state'
import { fillDraft } from '../addProductSlice'
import { listingPlace } from '../listingPlace'
import { checkVicinoraD2DAvailable, getCommission } from '../requests'
import { hasDoorToDoorSwitch } from '../rules/deliveryRules'

/** Asks what the delivery step has to know, and gives its parameters. Null if the commission could not be had. */
export const prepareDelivery = () => async (dispatch: AppDispatch, getState: () => AppState) => {
  const state = getState()
  const { addProduct: draft } = state
  const answers = await readUnderLoader(() =>
    Promise.all([
      checkVicinoraD2DAvailable({ seller_zipcode: listingPlace(state)?.zip ?? '', type: '1' }),
      getCommission({ price: draft.variants.length ? '0' : draft.productPrice }),
    ]),
  )
  if (!answers) return null
  const [area, commission] = answers
  if (!commission.ok || !commission.data) return null

  // No answer says nothing about the place, so what the seller has switched on there stays.
  const deliveryAvailable = area.failure ? draft.productVicinoraD2DSwitch : area.ok && area.data?.valid === '1'
  // A switch that another place or category has taken out of sight must not stay on.
  const keepsSwitch = hasDoorToDoorSwitch(draft, settingsOf(state), { isServed: deliveryAvailable })
  dispatch(
    fillDraft({
      commission: commission.data,
      productVicinoraD2DSwitch: keepsSwitch && draft.productVicinoraD2DSwitch,
    }),
  )
  return { deliveryAvailable }
}
