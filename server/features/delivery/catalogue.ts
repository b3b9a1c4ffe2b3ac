import { VicinoraDoorToDoor } from '@/core/api/endpoints'
import type { DeliveryOption, ItemSearchResult } from '@/features/delivery/types'
import { signedIn } from '../../api/endpoints'
import { text } from '../../api/fields'

/** What a driver can be told about an address. */
export const deliveryOptions: DeliveryOption[] = [
  { option_id: '1', option_name: 'Stairs', option_title: 'Flights of stairs', type: 'stairs', value: '' },
  { option_id: '2', option_name: 'Take apart or assemble', option_title: 'Pieces', type: 'number', value: '1,5' },
  { option_id: '3', option_name: 'Elevator has to be booked', option_title: '', type: 'nooption', value: '' },
  {
    option_id: '4',
    option_name: 'No parking at the door',
    option_title: 'Nearest parking',
    type: 'dropdown',
    value: 'Across the street,Around the corner,Parking garage',
  },
  {
    option_id: '5',
    option_name: 'Not the front door',
    option_title: 'Entrance',
    type: 'radio',
    value: 'Side,Back,Garage',
  },
]

const ofLevel = (level_number: string, mostOfEach: Record<string, number>): ItemSearchResult[] =>
  Object.entries(mostOfEach).map(([name, most]) => ({ name, level_number, max_order: String(most) }))

/** What has no name of its own here, such as an urn. */
const otherKinds = [...ofLevel('1', { 'Other, small': 10 }), ...ofLevel('2', { 'Other, large': 4 })]

/** What the drivers carry: under one arm, with both, or with a trolley. */
export const itemKinds = [
  ...otherKinds,
  ...ofLevel('1', {
    'Box, small': 10,
    'Chair, dining': 8,
    'Floor lamp': 4,
    'Framed picture': 6,
    Microwave: 2,
    'Potted plant': 6,
    'Side table': 4,
    Stool: 6,
    Suitcase: 6,
    Vase: 4,
  }),
  ...ofLevel('2', {
    Armchair: 4,
    Bicycle: 3,
    Bookcase: 3,
    'Box, large': 6,
    'Coffee table': 2,
    Desk: 2,
    Grill: 1,
    Mirror: 3,
    Rug: 4,
    Television: 2,
  }),
  ...ofLevel('3', {
    'Bed frame': 2,
    'Dining table': 1,
    Dresser: 2,
    Dryer: 1,
    Mattress: 2,
    Refrigerator: 1,
    Sofa: 2,
    Treadmill: 1,
    Wardrobe: 1,
    'Washing machine': 1,
  }),
].sort((a, b) => a.name.localeCompare(b.name))

export const catalogueEndpoints = [
  signedIn(VicinoraDoorToDoor.VICINORA_DOOR_TO_DOOR_OPTIONS, {}, () => deliveryOptions),

  signedIn(VicinoraDoorToDoor.ITEM_SEARCH_AUTOCOMPLETE, { search: text(100).or('') }, ({ fields }) => {
    const found = itemKinds.filter(({ name }) => name.toLowerCase().includes(fields.search.toLowerCase()))
    return found.length ? found : otherKinds
  }),
]
