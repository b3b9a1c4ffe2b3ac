/** Each of these gives a part of a request as it is kept, or refuses the request. */
import { addressInOtherTown, liesIn } from '@/features/delivery/rules/addresses'
import type { HelperOption } from '@/features/delivery/rules/helpers'
import { itemLimitProblem, noItems } from '@/features/delivery/rules/itemLimit'
import { entriesOf, isCounted, largestCount } from '@/features/delivery/rules/options'
import {
  areFarEnoughApart,
  isInWindow,
  mostTimes,
  pickUpWindow,
  timesTooClose,
  tooManyTimes,
} from '@/features/delivery/rules/pickUpWindow'
import type { DeliveryOption } from '@/features/delivery/types'
import { refuse } from '../../api/answers'
import type { Upload } from '../../api/uploads'
import { findZip } from '../../maps/zipcodes'
import type { Database } from '../../storage/database'
import { day, hour, timeOf } from '../../time'
import { settingsOf } from '../shell/settings'
import { deliveryOptions, itemKinds } from './catalogue'
import type { Door, KeptItem, Timing } from './deliveries'
import type { itemList, selection } from './requestFields'
import { requireServed } from './servedArea'

type Selection = ReturnType<typeof selection.read>

function takes(option: DeliveryOption, value: string | null) {
  if (option.type === 'nooption') return value === null
  if (!isCounted(option)) return entriesOf(option).includes(value ?? '')
  return /^[1-9]\d*$/.test(value ?? '') && Number(value) <= largestCount(option)
}

export function checkedOptions(sent: Selection): DeliveryOption[] {
  const chosen = deliveryOptions.flatMap((option) => {
    const value = sent.find(({ option_id }) => option_id === option.option_id)?.value
    return value !== undefined && takes(option, value) ? { ...option, value } : []
  })
  if (chosen.length !== sent.length) throw refuse('Please check the delivery options.')
  return chosen
}

/** Refuses an address that doesn't lie in the town of this zip code. */
export function requireInTown(address: string, zipcode: string) {
  const zip = findZip(zipcode)
  if (!zip || !liesIn(address, { city_name: zip.city, state_name: zip.state })) throw refuse(addressInOtherTown)
}

export function checkedDoor(door: Omit<Door, 'options'> & { options: Selection }): Door {
  requireServed(door.zipcode)
  requireInTown(door.address, door.zipcode)
  return { ...door, options: checkedOptions(door.options) }
}

/** Levels and maxima are the catalogue's. A photo belongs to the item that names it. */
export function checkedItems(
  sent: ReturnType<typeof itemList.read>,
  photos: readonly Upload[],
  limit: string,
): KeptItem[] {
  const problem = sent.length ? itemLimitProblem(sent.length, limit) : noItems
  if (problem) throw refuse(problem)

  const keptName = (sentName: string) => {
    const photo = photos.find((one) => one.sentName === sentName)
    if (!photo) throw refuse('A photo is missing. Please add it again.')
    return photo.name
  }

  return sent.map(({ name, description, quantity, photo }) => {
    const kind = itemKinds.find((one) => one.name === name)
    if (!kind) throw refuse(`Our drivers do not carry this item: ${name}.`)
    const { level_number: level, max_order } = kind
    if (quantity > Number(max_order)) throw refuse(`Maximum allowed Qty for ${name} : ${max_order}`)
    return { name, description, photo: photo.map(keptName), quantity: String(quantity), level, max_order }
  })
}

export function checkedHelpers(sent: string, choices: readonly HelperOption[]) {
  const choice = choices.find(({ option }) => option === sent)
  if (!choice) throw refuse('Please select a Helper Option.')
  return { helper_option: choice.option, helpers: choice.helper }
}

/** No clock on earth is further from UTC. */
const widestOffset = 14 * hour

/**
 * The window is by the clock of whoever asks. Those of `before` were in it by the clock that held then. Gives the times with
 * the earliest first, all by one clock: the seller chooses among them by date and time.
 */
export function checkedTimings(db: Database, sent: readonly Timing[], before: readonly Timing[] = []): Timing[] {
  if (!sent.length) throw refuse('Please add timing(s) to continue.')
  if (sent.length > mostTimes) throw refuse(tooManyTimes)
  const window = pickUpWindow(settingsOf(db))
  for (const { date, time, time_utc } of sent) {
    const moment = timeOf(time_utc)
    if (moment <= Date.now()) throw refuse('A selected time has passed. Please select another time.')
    const isOffered =
      before.some((known) => known.time_utc === time_utc) ||
      (window && isInWindow(window, time) && moment <= Date.now() + (window.maxDays + 1) * day)
    const isSameMoment = Math.abs(timeOf(`${date} ${time}:00`) - moment) <= widestOffset
    if (!isOffered || !isSameMoment)
      throw refuse('Delivery is not available at a selected time. Please select another time.')
  }
  const timings = [...sent].sort((a, b) => a.time_utc.localeCompare(b.time_utc))
  if (!areFarEnoughApart(timings.map(({ time_utc }) => timeOf(time_utc)))) throw refuse(timesTooClose)
  return timings
}
