import { parseJSONList } from '@/toolkit/rules/json'
import type { DeliveryItem, ItemRecord } from '../types'

export const mostPhotosPerItem = 4

/** Of an item's description, and of a note for the driver. */
export const longestNote = 1000

/** The items of a record, which holds them as a list, as JSON text or not at all. */
export const readItems = (stored: ItemRecord[] | string | null | undefined): DeliveryItem[] =>
  parseJSONList<ItemRecord>(stored).map((item) => ({
    ...item,
    photo: Array.isArray(item.photo) ? item.photo.map((uri) => ({ uri })) : [],
  }))

/** What a car carries: the product itself. */
export const productAsItem = (name: string): DeliveryItem => ({
  name,
  description: '',
  photo: [],
  quantity: '1',
  level: '',
  max_order: '',
})

/** Items as a form sends them: their JSON text, and the files that it names. */
export function itemFields(items: readonly DeliveryItem[]) {
  // The server matches photos to items by name, and the files' own names can be alike.
  const photos = items.map(({ photo }, item) =>
    photo.map(({ uri }, place) => ({ uri, name: `item-${item + 1}-${place + 1}.jpg`, type: 'image/jpeg' })),
  )
  const records = items.map((item, place): ItemRecord => {
    const names = photos[place]?.map(({ name }) => name)
    return { ...item, photo: names?.length ? names : '' }
  })
  return { json: JSON.stringify(records), files: photos.flat() }
}
