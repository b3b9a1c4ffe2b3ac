/*
 * Builds the fixed tree of marketplace categories, with the attributes, listing steps and price of
 * each, and answers lookups of names by id. `category` turns a compact description into a record
 * and derives the ids of the lower levels from their positions. When the module loads, the
 * finished tree is flattened into maps, which the name functions read afterwards. So the order of
 * entries is part of the data: moving one changes ids.
 */
import { listingSteps } from '@/features/marketplace/rules/listingSteps'
import { ProductHomeListFilterIDS } from '@/features/marketplace/rules/sorting'
import type { CategoryAttribute, CategoryRecord, ProductConditionRecord } from '@/features/marketplace/types'
import { categoryMarks } from '../../photos'

interface Child {
  id: string
  name: string
}

/**
 * The middle level. Its children have no children of their own, so a category id is at most three
 * levels deep.
 */
interface SubCategory extends Child {
  children: Child[]
}

/**
 * The record carries what the category itself offers and asks, and the levels below are kept
 * beside it.
 */
export interface Category {
  record: CategoryRecord
  subCategories: SubCategory[]
}

/**
 * Option ids count from 1 in the order given: of the clothing sizes, 'XS' is size-1 and 'M' is
 * size-3. New options belong at the end, because one put in the middle shifts the ids after it and
 * stored values would then name another option.
 */
const dropdown = (filter_id: string, name: string, ...options: string[]): CategoryAttribute => ({
  filter_id,
  name,
  type: 'dropdown',
  value: JSON.stringify(options.map((value, index) => ({ value_id: `${filter_id}-${index + 1}`, value }))),
})

/**
 * The two limits are joined by a semicolon, so the ages 0 to 16 become "0;16". Unlike a dropdown's
 * value, this is not JSON.
 */
const range = (filter_id: string, name: string, least: number, most: number): CategoryAttribute => ({
  filter_id,
  name,
  type: 'range',
  value: `${least};${most}`,
})

interface Options {
  attributes?: CategoryAttribute[]
  /**
   * Steps of the listing form, by their keys in `listingSteps`. A list given here replaces the
   * default four and is not added to them: vehicles ask for the condition alone.
   */
  asks?: (keyof typeof listingSteps)[]
  filter?: string
  /**
   * Whether a listing costs anything follows from this price: '4.99' sets `paid_listing` to '1',
   * and a category that gives no price gets '0'.
   */
  listingPrice?: string
}

/** Sub-categories by name, each with the names of what it holds. */
function category(
  category_id: string,
  name: string,
  mark: keyof typeof categoryMarks,
  subCategories: Record<string, string[]>,
  {
    attributes = [],
    asks = ['condition', 'dropOff', 'shipping', 'doorToDoor'],
    filter = '',
    listingPrice = '',
  }: Options = {},
): Category {
  return {
    record: {
      category_id,
      name,
      image: categoryMarks[mark],
      filter,
      cat_attibute: attributes,
      extra_attibute: asks.map((step) => ({ id: listingSteps[step] })),
      paid_listing: listingPrice ? '1' : '0',
      listing_price: listingPrice,
    },
    subCategories: Object.entries(subCategories).map(([subName, children], index) => {
      // Each level adds two digits to its parent's id: in category 2, Furniture is 201 and its
      // Sofas 20101, while Decoration is 202. This stays unique up to 99 entries a level. Ids
      // under a one-digit category have an odd length and those under a two-digit one an even
      // length, so they can't meet either.
      const id = `${category_id}${String(index + 1).padStart(2, '0')}`
      return {
        id,
        name: subName,
        children: children.map((child, place) => ({ id: `${id}${String(place + 1).padStart(2, '0')}`, name: child })),
      }
    }),
  }
}

const clothingSize = dropdown('size', 'Size', 'XS', 'S', 'M', 'L', 'XL', 'One size')
/**
 * Shared by three categories, so an option added here appears in all of them.
 */
const colour = dropdown('colour', 'Colour', 'Black', 'White', 'Grey', 'Blue', 'Green', 'Red', 'Yellow', 'Brown')

/**
 * The place of an attribute within its category matters too, since the demo values are matched to
 * attributes by position.
 */
export const categories: Category[] = [
  category('1', 'Locally Made', 'handmade', {}, { filter: ProductHomeListFilterIDS.LocallyMade }),
  category(
    '2',
    'Home & Furniture',
    'home',
    {
      Furniture: ['Sofas', 'Chairs', 'Tables', 'Beds'],
      Decoration: ['Clocks', 'Mirrors', 'Candles'],
      Household: ['Storage', 'Ladders', 'Moving'],
    },
    { attributes: [dropdown('material', 'Material', 'Wood', 'Metal', 'Glass', 'Fabric', 'Plastic'), colour] },
  ),
  category('3', 'Kitchen', 'kitchen', {
    Tableware: ['Tea & Coffee', 'Glasses', 'Bowls'],
    Cooking: ['Pots & Pans', 'Knives'],
  }),
  category(
    '4',
    'Electronics',
    'electronics',
    {
      Computers: ['Laptops', 'Desktops', 'Accessories'],
      'Phones & Watches': [],
      'Photo & Video': ['Cameras', 'Projectors'],
      'Audio & TV': [],
      Gaming: [],
    },
    { attributes: [dropdown('warranty', 'Warranty', 'None', 'Up to 6 months', 'More than 6 months')] },
  ),
  category(
    '5',
    'Toys & Games',
    'toys',
    { Toys: ['Soft toys', 'Wooden toys'], Games: ['Board games'], Outdoor: [] },
    {
      attributes: [range('age', 'Age', 0, 16)],
    },
  ),
  category(
    '6',
    'Baby & Kids',
    'baby',
    { Feeding: [], Clothing: [], Playing: [] },
    { attributes: [range('months', 'Months', 0, 36)] },
  ),
  category(
    '7',
    'Garden',
    'garden',
    { Plants: ['Indoor', 'Outdoor', 'Seedlings'], Equipment: [], Firewood: [] },
    {
      asks: ['dropOff', 'doorToDoor'],
    },
  ),
  category(
    '8',
    'Clothing',
    'clothing',
    { Women: ['Dresses', 'Tops'], Men: ['Coats', 'Trousers'], Accessories: ['Hats', 'Scarves'] },
    {
      attributes: [clothingSize, colour],
    },
  ),
  category(
    '9',
    'Shoes & Bags',
    'shoesAndBags',
    { Shoes: ['Sport', 'Everyday'], Bags: ['Backpacks', 'Suitcases'] },
    {
      attributes: [range('shoe-size', 'Shoe size', 3, 15), colour],
    },
  ),
  category('10', 'Sports & Outdoors', 'sports', {
    'Ball games': [],
    'On wheels': [],
    Camping: [],
    Water: [],
    Winter: [],
  }),
  category(
    '11',
    'Bikes',
    'bikes',
    { 'City bikes': [], 'Touring bikes': [], Scooters: [] },
    {
      attributes: [dropdown('frame', 'Frame size', 'Small', 'Medium', 'Large')],
    },
  ),
  category(
    '12',
    'Cars & Motorcycles',
    'vehicles',
    { Cars: [], Motorcycles: [], Campers: [], Tractors: [] },
    {
      attributes: [range('year', 'Year', 1960, 2027)],
      asks: ['condition'],
      listingPrice: '4.99',
    },
  ),
  category('13', 'Books', 'books', { Novels: [], 'Non-fiction': ['Cooking', 'Atlases'], Stationery: [] }),
  category('14', 'Music', 'music', { Strings: ['Guitars', 'Violins'], Wind: [], Percussion: [], Recording: [] }),
  category('15', 'Art & Handmade', 'art', {
    Ceramics: [],
    Pictures: [],
    Textiles: [],
    Jewelry: [],
    'For the home': [],
  }),
  category(
    '16',
    'Food',
    'food',
    { Bakery: [], 'Fruit & Vegetables': [], 'Dairy & Eggs': [] },
    { asks: ['dropOff', 'doorToDoor'] },
  ),
  category('17', 'Pets', 'pets', { Dogs: [], Cats: [], Birds: [], Fish: [] }),
  category('18', 'Tools', 'tools', { 'Hand tools': [], Workshop: [], Science: [] }),
]

/**
 * The ids follow the order, from '1' for New to '5' for For Parts, so a new condition goes last.
 */
export const conditions: ProductConditionRecord[] = ['New', 'Like New', 'Good', 'Fair', 'For Parts'].map(
  (condition_name, index) => ({ pro_condition_id: String(index + 1), condition_name }),
)

export const conditionName = (id: string) =>
  conditions.find(({ pro_condition_id }) => pro_condition_id === id)?.condition_name ?? ''

/**
 * Categories that share an attribute repeat its id here, and the last name wins. An id used by two
 * categories should therefore have one name, as `colour` does.
 */
const attributeNames = new Map(
  categories.flatMap(({ record }) => record.cat_attibute.map(({ filter_id, name }) => [filter_id, name])),
)

export const attributeName = (filter_id: string) => attributeNames.get(filter_id) ?? ''

const names = new Map<string, string>()
for (const { record, subCategories } of categories) {
  names.set(record.category_id, record.name)
  // The sub-category is put in front of its children, so both levels go through one loop. Keys are
  // ids because names repeat: Accessories is 40103 under Computers and 803 under Clothing.
  for (const sub of subCategories) for (const { id, name } of [sub, ...sub.children]) names.set(id, name)
}

/** The name of a category of any level; "" for none. */
export const categoryName = (id = '') => names.get(id) ?? ''

/** The entry that stands for everything locally made is no category of its own. */
export const isLocallyMade = (category_id: string) =>
  categories.some(
    ({ record }) => record.category_id === category_id && record.filter === ProductHomeListFilterIDS.LocallyMade,
  )
