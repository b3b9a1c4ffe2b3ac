import { getDistanceBetweenPlacesForD2D } from '@/toolkit/outside/places'
import { fetchD2DCharges } from './requests'
import type { DeliveryCharges, DeliveryChargesFormData } from './types'

/** What a delivery costs at this moment, for a checkout whose price was refused. Undefined if that can't be found out. */
export async function chargesNow(
  origin: string,
  destination: string,
  fields: Omit<DeliveryChargesFormData, 'miles'>,
): Promise<DeliveryCharges | undefined> {
  const miles = await getDistanceBetweenPlacesForD2D(origin, destination)
  const { data } = (miles && (await fetchD2DCharges({ ...fields, miles }))) || {}
  return miles && data ? { miles, charges_per_mile: data.charges_per_mile } : undefined
}
