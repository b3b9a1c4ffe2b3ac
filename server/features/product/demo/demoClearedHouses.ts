/*
 * Seeds one demo seller's shop with older household things, all of them under Home & Furniture.
 * The lists are flattened into one row of things, and the position in that row yields both the
 * product id and the age of the listing. It runs after the demo people, whose account and zip code
 * it uses. Because of the positions, a thing added in the middle changes the ids and dates of
 * those behind it.
 */
import { productSetStatus } from '@/features/product/rules/productStatus'
import type { Seed } from '../../../storage/seed'
import { ago, day } from '../../../time'
import { demoPeople, people } from '../../accounts/demoPeople'
import { insertProduct } from '../products'
import { categoryIds, conditionId } from './demoProducts'

/**
 * A tuple, so the order counts: `plant` takes it apart by position. The photo is a file name
 * without folder or ending, which are added there.
 */
type Thing = [name: string, price: number, condition: 'Like New' | 'Good' | 'Fair', photo: string, description: string]

/**
 * The keys serve twice, as groups here and as sub-category names in the lookup of category ids, so
 * they have to be spelled as in the category tree.
 */
const shelves: Record<'Furniture' | 'Decoration' | 'Household', Thing[]> = {
  Furniture: [
    [
      'Dark school chair',
      38,
      'Good',
      'oak-chair-2',
      'Beech under the stain. Somebody has carved a heart below the seat.',
    ],
    [
      'Guest bed with a high end',
      140,
      'Good',
      'single-bed-2',
      'Comes apart with one key, which is taped to the frame.',
    ],
    ['Television set on feet', 55, 'Fair', 'retro-tv', 'For its looks. It still hums when you plug it in.'],
  ],
  Decoration: [
    [
      'Clock from a waiting room',
      64,
      'Good',
      'mantel-clock-2',
      'It has seen many trains leave. Two minutes fast, on purpose.',
    ],
    ['Summer hills in a pine frame', 42, 'Good', 'landscape-painting-2', 'Unsigned. The nail comes with it.'],
    ['Greek vase for umbrellas', 70, 'Fair', 'amphora-2', 'Glued once, on the side that faces the wall.'],
    ['Red paper lantern', 12, 'Like New', 'paper-lantern', 'Hung for one evening.'],
    ['Globe with old borders', 35, 'Good', 'desk-globe', 'Half of the countries have other names now.'],
    ['Fiddle for the wall', 48, 'Fair', 'violin-2', 'No strings, and a fine back.'],
    ['Plant with a history', 22, 'Good', 'rubber-plant-2', 'Third home, same pot. It likes the north window.'],
    ['Lemon tree, two feet', 30, 'Good', 'potted-lemon-2', 'One lemon a year. This is the year.'],
    ['Bear with a new nose', 18, 'Fair', 'teddy-bear-2', 'Stuffed again and sewn by hand.'],
  ],
  Household: [
    ['Telephone with a dial', 40, 'Good', 'desk-telephone', 'Rings like in the movies.'],
    ['Bathroom radio', 20, 'Good', 'portable-radio-2', 'Three stations, all of them good.'],
    ['Shopping basket from the fifties', 26, 'Good', 'willow-basket-2', 'The handle was bound anew.'],
    ['Three red, blue and green books', 9, 'Good', 'novel-stack-2', 'By the yard, or to read.'],
    ['Blue bowl and its ladle', 16, 'Like New', 'mixing-bowl-2', 'For soup, punch or keys.'],
    ['Toolbox of a careful man', 58, 'Good', 'tool-box-2', 'Each tool has its outline inside the lid.'],
  ],
}

/** What Marta has had in her shop for long: with it, her store goes on behind its first page. */
export const demoClearedHouses: Seed = {
  name: 'things from cleared houses',
  after: [demoPeople],
  plant(db) {
    // Keeps the order of the shelves and of the things on them, and notes the shelf with each
    // thing, as it would be lost in the flat list.
    const things = Object.entries(shelves).flatMap(([shelf, things]) => things.map((thing) => ({ shelf, thing })))
    // The place counts on across shelves. Furniture takes 0 to 2, Decoration 3 to 11 and Household
    // 12 to 17.
    for (const [place, { shelf, thing }] of things.entries()) {
      const [name, price, condition, photo, description] = thing
      // The clock from the waiting room is at place 3, so it gets id 70204 and an age of 110 + 4 *
      // 3 = 122 days. The last thing is 70218, at 178 days. Ids of other seeded products must stay
      // out of this range.
      insertProduct(db, {
        product_id: String(70_201 + place),
        user_id: people.marta.user_id,
        zipcode: people.marta.zipcode,
        name,
        description,
        price: price.toFixed(2),
        product_status: productSetStatus.Approved,
        ...categoryIds(['Home & Furniture', shelf]),
        pro_condition_id: conditionId(condition),
        media: [`products/${photo}.webp`],
        created_at: ago((110 + 4 * place) * day),
      })
    }
  },
}
