/*
 * Holds the attribute values of the demo listings and converts them into the form that products
 * store. `attributeValues` walks through the attributes of the listing's category and takes the
 * value at the same place for each. The lists above it therefore depend on the order of attributes
 * in the category tree, and a reordering there needs the same here.
 */
import type { AttributeValue } from '@/features/product/types'
import { parseJSONList } from '@/toolkit/rules/json'
import { categories } from '../categoryTree'
import type { Thing } from './demoProducts'

/** What each listing says about its category's attributes, in their order. A range is "3;8", or one number. */
const values: Partial<Record<Thing, string[]>> = {
  'sofa-and-lamp': ['Fabric', 'Blue'],
  'green-sofa': ['Fabric', 'Green'],
  'oak-chair': ['Wood', 'Brown'],
  'chair-pair': ['Wood', 'Brown'],
  'single-bed': ['Wood', 'Blue'],
  'panelled-door': ['Wood', 'Brown'],
  'claw-bathtub': ['Metal', 'White'],
  'mantel-clock': ['Wood', 'Brown'],
  'oval-mirror': ['Glass', 'Yellow'],
  'alarm-clock': ['Metal', 'Red'],
  'step-ladder': ['Wood', 'Brown'],
  'fireside-basket': ['Wood', 'Brown'],
  'moving-boxes': ['Wood', 'Brown'],

  'thin-laptop': ['Up to 6 months'],
  'desktop-computer': ['None'],
  'home-printer': ['None'],
  'compact-keyboard': ['More than 6 months'],
  'film-camera': ['Up to 6 months'],
  'flash-camera': ['None'],
  camcorder: ['None'],
  'film-projector': ['None'],
  headphones: ['More than 6 months'],
  'portable-radio': ['None'],
  'retro-tv': ['None'],
  smartphone: ['Up to 6 months'],
  'smart-watch': ['More than 6 months'],
  'desk-telephone': ['None'],
  'game-controller': ['None'],
  'arcade-joystick': ['None'],

  'teddy-bear': ['0;8'],
  'nesting-dolls': ['3;10'],
  'toy-robot': ['5;12'],
  'toy-rocket': ['2;7'],
  'wooden-abacus': ['3;8'],
  'yo-yo': ['6;16'],
  'board-games': ['6;16'],
  'box-kite': ['5;16'],
  'garden-slide': ['1;5'],
  'rocking-horse': ['3;8'],

  'baby-bottle': ['0;12'],
  'toy-duck': ['6;36'],
  'bedtime-set': ['12;36'],
  'baby-shoes': ['24;36'],
  'stacking-blocks': ['9;36'],

  'summer-dress': ['M', 'Blue'],
  'silk-kimono': ['One size', 'Blue'],
  'straw-hat': ['One size', 'Yellow'],
  'trench-coat': ['L', 'Brown'],
  'denim-jeans': ['M', 'Blue'],
  'cotton-shirt': ['M', 'Green'],
  'wool-scarf': ['One size', 'Red'],
  'leather-gloves': ['M', 'Blue'],
  'top-hat': ['L', 'Black'],
  'baseball-cap': ['One size', 'Blue'],
  sunglasses: ['One size', 'Black'],

  'running-shoes': ['9;11', 'Grey'],
  'hiking-boots': ['9', 'Yellow'],
  'leather-shoes': ['10', 'Brown'],
  'red-boots': ['7', 'Red'],
  'school-backpack': ['', 'Red'],
  'blue-backpack': ['', 'Blue'],
  'leather-handbag': ['', 'Brown'],
  'cabin-suitcase': ['', 'Blue'],
  briefcase: ['', 'Brown'],

  'city-bike': ['Medium'],
  'green-bike': ['Large'],
  'kick-scooter': ['Small'],

  'motor-scooter': ['2019'],
  motorcycle: ['2016'],
  'family-car': ['2015'],
  'off-road-car': ['2012'],
  'pickup-truck': ['2006'],
  'camper-van': ['1998'],
  'small-tractor': ['1984'],
}

/** Those values as the listing form would have sent them. */
export function attributeValues(thing: Thing, category_id: string): AttributeValue[] {
  // An unknown category, or one without attributes, leaves an empty list, and the result is empty
  // as well.
  const attributes = categories.find(({ record }) => record.category_id === category_id)?.record.cat_attibute ?? []
  // `flatMap` lets a step return nothing, as an empty list, or one value as it is.
  return attributes.flatMap(({ filter_id, type, value: choices }, place) => {
    const value = values[thing]?.[place]
    // An empty entry holds the place of an attribute that doesn't apply. The bags have no shoe
    // size, but their colour must stay in second place. Listings without values at all end here
    // too.
    if (!value) return []
    // One number becomes a range that starts and ends with it: '9' for the hiking boots is stored
    // as "9;9", while "9;11" stays as it is. Ranges have no option to point at, hence the empty
    // id.
    if (type === 'range') return { filter_id, value_id: '', value: value.includes(';') ? value : `${value};${value}` }
    // The options come as JSON text, so they are parsed to find the id that belongs to the name.
    // 'Grey' for the running shoes is the third colour and gives colour-3.
    const option = parseJSONList<AttributeValue>(choices).find((one) => one.value === value)
    // Stops the seeding at once when a value and its category no longer fit, for instance after an
    // option was renamed in the tree.
    if (!option) throw new Error(`"${value}" is no value of ${filter_id}.`)
    return { filter_id, value_id: option.value_id, value }
  })
}
