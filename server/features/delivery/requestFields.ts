/** The kinds of fields in which a driver is asked for. `checkRequest.ts` holds what they have read against the rules. */
import { longestNote, mostPhotosPerItem } from '@/features/delivery/rules/items'
import { date, dateTime, file, id, json, list, record, text, time, whole } from '../../api/fields'

const mostItems = 20

export const note = text(longestNote).or('')

/** Of an option only the choice is read: its texts come from the catalogue. */
export const selection = json(list(record({ option_id: id, value: text(100).or(null) }), 50)).or([])

export const itemList = json(
  list(
    record({
      name: text(200),
      description: note,
      quantity: whole(1, 1000),
      photo: list(text(200), mostPhotosPerItem),
    }),
    mostItems,
  ),
).or([])

export const itemPhotos = list(file('picture'), mostItems * mostPhotosPerItem)

export const timing = record({ date, time, date_utc: dateTime, time_utc: dateTime })
