import { rowsOf } from '@/core/api/answer'
import { OrdersApi, VicinoraDoorToDoor } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { noReason } from '@/core/api/requestProblems'
import { givenText } from '@/toolkit/rules/presence'
import type { Zipcodes } from './types'

export const getD2DExtraCharges = post(OrdersApi.EXTRA_CHARGES_D2D)

const checkZipcodes = post(VicinoraDoorToDoor.VERIFY_DOOR_TO_DOOR_ZIPCODE)

/** Checks that door-to-door delivery covers the given zip codes. `valid` is "1" if it does. */
export const verifyZipcodeVicinoraDoorToDoor = (zipcodes: Zipcodes) =>
  checkZipcodes({ ...zipcodes, type: zipcodes.buyer_zipcode === undefined ? '1' : '0' })

const askForFee = post(VicinoraDoorToDoor.CANCEL_CHARGES_D2D, { quiet: true })

/** The fee for cancelling a delivery that cost `pay_amount`. A server that names none takes none, also if it refuses to. */
export async function getD2DCancelCharge(...question: Parameters<typeof askForFee>): ReturnType<typeof askForFee> {
  const outcome = await askForFee(...question)
  if (outcome.failure) return outcome
  return { ...outcome, ok: true, data: { cancel_charges: outcome.data?.cancel_charges || '0' } }
}

/** The catalogue of what a driver can be told about an address. */
export const getDeliveryOptions = post(VicinoraDoorToDoor.VICINORA_DOOR_TO_DOOR_OPTIONS, { read: rowsOf })

export const itemSearchAutocomplete = post(VicinoraDoorToDoor.ITEM_SEARCH_AUTOCOMPLETE, { read: rowsOf })

const askForCharges = post(VicinoraDoorToDoor.CALCULATE_CHARGES, { defaultMessage: noReason })

/** A charge that a good answer leaves out is none. */
export async function fetchD2DCharges(...question: Parameters<typeof askForCharges>): ReturnType<typeof askForCharges> {
  const outcome = await askForCharges(...question)
  const charges_per_mile = givenText(outcome.data?.charges_per_mile) || '0'
  return { ...outcome, data: outcome.ok ? { charges_per_mile } : null }
}
