import dayjs from 'dayjs'
import type { AppDispatch, AppState } from '@/core/store/state'
import { fetchD2DCharges, getDeliveryOptions } from '@/features/delivery/requests'
import { HELPER_OPTIONS } from '@/features/delivery/rules/helpers'
import { freshOptions } from '@/features/delivery/rules/options'
import { getDistanceBetweenPlacesForD2D } from '@/toolkit/outside/places'
import { changeODD } from './bookingSlice'
import { chargeFields } from './rules/bookingForm'

/** The day of the delivery. */
export const day = dayjs().add(2, 'day').format('YYYY-MM-DD')

/** A booking with everything that its steps ask for, at the price that the last one shows. */
export async function fillBooking({ dispatch, state }: { dispatch: AppDispatch; state: () => AppState }) {
  const options = freshOptions((await getDeliveryOptions()).data!)
  const [from, to] = ['27 Oak Rd, Maplewood, NJ, USA', '5 Orchard Ln, Montclair, NJ, USA']
  dispatch(
    changeODD({
      ODDPickupZipcode: '07040',
      ODDPickupAddress: from,
      ODDPickupAddressPlaceId: 'from',
      ODDPickupAppartment: '1A',
      ODDPickupDescribe: 'Ring twice.',
      ODDPickupSelectedOptions: options,
      ODDDropoffZipcode: '07042',
      ODDDropoffAddress: to,
      ODDDropoffAddressPlaceId: 'to',
      ODDAppartment: '2B',
      ODDDropoffTax: '6.625',
      ODDDropoffHelperOption: HELPER_OPTIONS[1],
      ODDmobile: '973-555-0134',
      ODDDeliveryDate: `${day} 00:00:00`,
      ODDDeliveryTime: `${day} 18:30:00`,
      items: [
        { name: 'Box, large', description: '', quantity: '2', level: '2', max_order: '9', photo: [{ uri: 'gone' }] },
      ],
    }),
  )
  const miles = (await getDistanceBetweenPlacesForD2D(from, to))!
  const { data } = await fetchD2DCharges({ ...chargeFields(state().onDemandDelivery), miles })
  dispatch(changeODD({ ODDCharges: { ...data!, miles } }))
}
