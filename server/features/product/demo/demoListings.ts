/*
 * Lists the things that the demo shop sells, as plain data without logic. Each shelf states once
 * what its things share, namely the seller, the category and the ways of delivery, and below that
 * each thing is a short tuple under the name of its photo. The same names are the keys of the
 * attribute values and the product details, which add to these listings. Renaming a thing or
 * moving it to another category therefore concerns those places as well.
 */
import type { productPhotos } from '../../../photos'
import type { Neighbour } from '../../accounts/demoPeople'

/** What one photo's thing costs, its condition and what the seller says about it. */
export type Listing = [price: number, condition: Condition, description: string, more?: More]

/**
 * These five names are spelled as in `conditions` of the category tree, where New has the id '1'
 * and For Parts '5'. The type makes TypeScript refuse any other spelling in the lists below, but
 * it isn't derived from that array. A condition added or renamed there has to be changed here by
 * hand. Cleared houses have a narrower type of their own, with three of these names.
 */
type Condition = 'New' | 'Like New' | 'Good' | 'Fair' | 'For Parts'

/**
 * The optional fourth place of a listing, for what a single used thing doesn't need. A listing
 * gives either a quantity or variants, since variants carry a stock for each version: the mixing
 * bowl has 4 + 2 + 0 = 6 pieces, none of them in Ink. Prices go by the same names as the stock.
 * The birthday cake costs 38, but 42 with the Berry filling. Both are records with free keys, so
 * TypeScript doesn't notice a price whose version is misspelled or missing from the stock.
 */
interface More {
  /**
   * Pieces in stock, for a thing without variants. Zero is a value of its own and not the same as
   * leaving it out: the hyacinth pot is listed with 0 and without `sold`, as something that has
   * run out. Code that reads this has to tell 0 from undefined, so a default belongs behind `??`
   * and not behind `||`.
   */
  quantity?: number
  /** Sold, and still in the lists. */
  sold?: boolean
  /** The versions it comes in, by the name of what differs: each with its stock. */
  variants?: [title: string, stock: Record<string, number>]
  /** Other prices than the first one, by version. */
  prices?: Record<string, number>
  seller?: Neighbour
}

/** Things of one seller and one shelf. */
interface Shelf {
  /**
   * One seller for the whole shelf, by the key that the demo people have. The same seller can have
   * several shelves, and needs them where the category or the delivery differs: hand tools are
   * sent by mail, the tool box on the Workshop shelf is not. Two things are tied to their seller
   * elsewhere too. The details of the sofa with the lamp and of the tool box name whose door they
   * are fetched from, so giving either to another seller means changing that name as well.
   */
  seller: Neighbour
  /**
   * Names from the category tree, spelled exactly as there. They are plain strings, so TypeScript
   * doesn't catch a wrong one. The second is left out where things sit directly in the main
   * category, as the bikes and the books do. Moving a thing can also break its attribute values:
   * the oak chair has 'Wood' in first place, which is a material of Home & Furniture. Under
   * Clothing the first attribute is the size, 'Wood' is none of its options, and `attributeValues`
   * throws.
   */
  category: [category: string, subCategory?: string]
  /** Sent by mail. */
  ships?: boolean
  /** Left at the drop-off points, to be picked up there. */
  dropoff?: boolean
  /** Made, grown or baked here. */
  made?: boolean
  /**
   * The keys are names of product photos, so a thing without a photo or with a misspelled name
   * fails to compile. Only the type is imported, which means that the list of photos isn't loaded
   * for it at run time. `Partial` is needed because a shelf holds a few of the photos and not all.
   * TypeScript reports a name used twice on one shelf, but not one used on two shelves, so each
   * thing has to be kept to a single place by hand.
   */
  things: Partial<Record<keyof typeof productPhotos, Listing>>
}

/**
 * Several facts about a thing are written down more than once and have to agree. The running shoes
 * come in sizes 9 to 11 here and have the range "9;11" among the attribute values, and the trench
 * coat is an L in both its description and its attributes. The gloves cost 14 here and again in
 * the product details, where their size 8 returns as a variant. Version names that are whole
 * numbers, such as shoe and ring sizes, are read in ascending order whatever order they are
 * written in, while other names keep theirs.
 */
export const shelves: Shelf[] = [
  {
    seller: 'theo',
    category: ['Art & Handmade', 'Ceramics'],
    ships: true,
    dropoff: true,
    made: true,
    things: {
      'stoneware-teapot': [
        64,
        'New',
        'Holds four cups and pours without a drop. Thrown and glazed by hand, safe for the dishwasher.',
        { quantity: 3 },
      ],
      'mixing-bowl': [
        38,
        'New',
        'Heavy enough to stay where it is while you stir. The spoon is olive wood.',
        { variants: ['Glaze', { Sand: 4, Sage: 2, Ink: 0 }] },
      ],
      'honey-jar': [
        29,
        'New',
        'Keeps a pound of honey and its dipper. The lid has a notch for the handle.',
        { quantity: 5 },
      ],
      amphora: [120, 'New', 'Three evenings of painting went into this one. It stands 14 inches high.'],
      'noodle-bowls': [
        22,
        'New',
        'A deep bowl with a foot that stays cool. Sold one by one, chopsticks included.',
        { quantity: 8 },
      ],
    },
  },
  {
    seller: 'nadia',
    category: ['Art & Handmade', 'Pictures'],
    ships: true,
    dropoff: true,
    made: true,
    things: {
      'landscape-painting': [180, 'New', 'South Mountain in October, oil on canvas, in an ash frame. 16 by 20 inches.'],
      'paint-set': [34, 'Like New', 'A wooden palette, nine brushes and twelve tubes, most of them full.'],
      'folding-fan': [
        26,
        'New',
        'Painted on silk, with cherry ribs. Folds to the size of a pen case.',
        { quantity: 4 },
      ],
    },
  },
  {
    seller: 'nadia',
    category: ['Art & Handmade', 'For the home'],
    ships: true,
    dropoff: true,
    made: true,
    things: {
      'paper-lantern': [18, 'New', 'Mulberry paper on a bamboo frame. Gives a warm, even light.', { quantity: 6 }],
      'wind-chime': [32, 'New', 'Offcuts of coloured glass, tuned by ear. Quiet enough for the neighbours.'],
      'soap-bars': [
        7,
        'New',
        'Olive oil, shea butter and rose petals, cured for six weeks.',
        { variants: ['Scent', { Rose: 12, Oat: 7, Pine: 3 }] },
      ],
      'beeswax-candles': [
        21,
        'New',
        'Three sizes from one hive. They burn for six, nine and fourteen hours.',
        { quantity: 9 },
      ],
      'willow-basket': [45, 'New', 'Woven from willow that grows behind the studio. Carries a weekly shop.'],
    },
  },
  {
    seller: 'ingrid',
    category: ['Art & Handmade', 'Textiles'],
    ships: true,
    dropoff: true,
    made: true,
    things: {
      'wool-yarn': [
        14,
        'New',
        'Dyed with marigold, madder and indigo from the garden. 100 grams a skein.',
        { variants: ['Colour', { Madder: 5, Moss: 6, Sea: 2 }] },
      ],
      'striped-socks': [19, 'New', 'Wool with a little nylon at heel and toe. Sizes 6 to 10.', { quantity: 5 }],
      'dried-bouquet': [24, 'New', 'Cut this morning, tied with linen string.', { quantity: 3 }],
    },
  },
  {
    seller: 'nadia',
    category: ['Art & Handmade', 'Jewelry'],
    ships: true,
    dropoff: true,
    made: true,
    things: {
      'silver-ring': [
        85,
        'New',
        'Sterling silver and a blue topaz, made by my sister.',
        { variants: ['Size', { '6': 1, '7': 2, '8': 0 }] },
      ],
    },
  },
  {
    seller: 'marta',
    category: ['Home & Furniture', 'Furniture'],
    things: {
      'sofa-and-lamp': [180, 'Good', 'Seats two and a cat. The cover comes off for washing, the lamp comes along.'],
      'green-sofa': [320, 'Like New', 'Velvet without a mark, bought for a room that turned out too small.'],
      'oak-chair': [45, 'Good', 'Solid oak, reglued last month. It does not wobble.', { quantity: 4 }],
      'chair-pair': [60, 'Fair', 'Two chairs from a closed café. The paint tells stories.'],
      'single-bed': [150, 'Good', 'Pine frame with slats. The mattress was used in the guest room only.'],
      'panelled-door': [95, 'Fair', 'From a house of 1912. 30 by 78 inches, hinges included.'],
      'claw-bathtub': [480, 'Good', 'Cast iron, new enamel. Bring three friends to carry it.', { sold: true }],
    },
  },
  {
    seller: 'marta',
    category: ['Home & Furniture', 'Decoration'],
    ships: true,
    things: {
      'mantel-clock': [75, 'Good', 'Loses a minute a week. Strikes the hours unless you ask it not to.'],
      'oval-mirror': [110, 'Good', 'Old glass in a gilt frame, 24 inches high.'],
      'alarm-clock': [16, 'Like New', 'Loud. Very loud.'],
    },
  },
  {
    seller: 'henry',
    category: ['Home & Furniture', 'Household'],
    things: {
      'step-ladder': [30, 'Good', 'Five steps, all of them sound.'],
      'fireside-basket': [28, 'Good', 'Holds an evening of firewood. A few logs are in it.'],
      'moving-boxes': [12, 'Good', 'Twenty boxes and what is left of the tape.', { quantity: 2 }],
    },
  },
  {
    seller: 'marta',
    category: ['Kitchen', 'Tableware'],
    ships: true,
    things: {
      'green-teapot': [24, 'Like New', 'Enamel on steel, one litre. No chips.'],
      'wine-glasses': [36, 'Like New', 'Four glasses that survived two moves.'],
      'storage-jars': [20, 'Good', 'Three sizes with new rubber rings.'],
      'beer-mugs': [15, 'Good', 'Half a litre each. They were a wedding gift, we drink tea.'],
    },
  },
  {
    seller: 'amara',
    category: ['Kitchen', 'Cooking'],
    ships: true,
    things: {
      'cast-iron-pan': [32, 'Good', 'Ten years of good breakfasts in it. Nothing sticks.'],
      'paella-pan': [26, 'Good', 'For six hungry people or four very hungry ones.'],
      'stew-pot': [40, 'Like New', 'Five quarts, heavy lid, used one winter.'],
      'chef-knife': [55, 'Good', 'Eight inches of carbon steel, ground last week.', { sold: true }],
    },
  },
  {
    seller: 'jonas',
    category: ['Electronics', 'Computers'],
    ships: true,
    things: {
      'thin-laptop': [390, 'Good', 'New battery, clean keyboard, 16 GB of memory. The mouse comes with it.'],
      'desktop-computer': [160, 'Good', 'Quick enough for school. The disk has been wiped.'],
      'home-printer': [45, 'Good', 'Prints and scans. Full set of ink inside.'],
      'compact-keyboard': [25, 'Like New', 'Wireless, with both receivers.'],
    },
  },
  {
    seller: 'jonas',
    category: ['Electronics', 'Photo & Video'],
    ships: true,
    things: {
      'film-camera': [140, 'Good', 'The light meter works and the seals are new. First film included.'],
      'flash-camera': [65, 'Good', 'Small enough for a shirt pocket.'],
      camcorder: [90, 'Good', 'Two batteries, a charger and six blank tapes.'],
      'film-projector': [120, 'Fair', 'Runs, with a new belt. The lamp is the second one.'],
    },
  },
  {
    seller: 'jonas',
    category: ['Electronics', 'Audio & TV'],
    ships: true,
    things: {
      headphones: [
        80,
        'Like New',
        'New ear pads, long cable and short cable.',
        { variants: ['Colour', { Black: 1, Sand: 1 }] },
      ],
      'portable-radio': [35, 'Good', 'Stood on our kitchen shelf for years and never missed the news.'],
      'retro-tv': [70, 'Fair', 'Real tube, real knobs. The picture is fine, the remote is you.'],
    },
  },
  {
    seller: 'devon',
    category: ['Electronics', 'Phones & Watches'],
    ships: true,
    things: {
      smartphone: [210, 'Good', 'Unlocked, 128 GB, battery at 91%. One scratch on the frame.'],
      'smart-watch': [75, 'Like New', 'Counts steps, and I would rather not know.'],
      'desk-telephone': [30, 'Good', 'Red, with a bell that wakes the street.'],
    },
  },
  {
    seller: 'eli',
    category: ['Electronics', 'Gaming'],
    ships: true,
    things: {
      'game-controller': [28, 'Good', 'No stick drift. Pairs with everything I tried.', { sold: true }],
      'arcade-joystick': [50, 'Good', 'New buttons, plugs into USB.'],
    },
  },
  {
    seller: 'hannah',
    category: ['Toys & Games', 'Toys'],
    ships: true,
    things: {
      'teddy-bear': [12, 'Good', 'Washed, dried in the sun and ready for the next one.'],
      'nesting-dolls': [30, 'Like New', 'Seven of them, none missing.'],
      'toy-robot': [22, 'Good', 'Tin, with a key. Walks nine steps.'],
      'toy-rocket': [18, 'Good', 'Beech wood. Has been to the moon and back.'],
      'wooden-abacus': [14, 'Good', 'A hundred beads for small mathematicians.'],
      'yo-yo': [5, 'New', 'Still in its box.', { quantity: 6 }],
    },
  },
  {
    seller: 'hannah',
    category: ['Toys & Games', 'Games'],
    ships: true,
    things: {
      'board-games': [24, 'Good', 'Five games, counted twice: every piece is there.'],
    },
  },
  {
    seller: 'hannah',
    category: ['Toys & Games', 'Outdoor'],
    things: {
      'box-kite': [16, 'Good', 'Flies in the lightest wind, with 100 feet of line.'],
      'garden-slide': [55, 'Good', 'For ages one to five. Fits in a station wagon.'],
      'rocking-horse': [260, 'Fair', 'From a fairground of the thirties, painted by hand.'],
    },
  },
  {
    seller: 'ingrid',
    category: ['Garden', 'Plants'],
    dropoff: true,
    made: true,
    things: {
      'potted-lemon': [42, 'New', 'Three years old and in bloom. Bring it indoors in October.', { quantity: 2 }],
      'rubber-plant': [25, 'New', 'Grown from a cutting. Forgives holidays.'],
      'potted-cactus': [11, 'New', 'Water it when you remember.', { quantity: 5 }],
      sunflowers: [4, 'New', 'Seedlings of the tall kind. Ready for the bed.', { quantity: 20 }],
      'tomato-seedlings': [15, 'New', 'Six pots, three sorts, all hardened off.', { quantity: 7 }],
      'tulip-bulbs': [9, 'New', 'Twenty bulbs, colours as they come.', { quantity: 12 }],
      'hyacinth-pot': [8, 'New', 'Fills a room with scent for two weeks.', { quantity: 0 }],
      'rose-bush': [22, 'New', 'Climbs to eight feet and blooms until frost.', { quantity: 3 }],
    },
  },
  {
    seller: 'henry',
    category: ['Garden', 'Equipment'],
    things: {
      'garden-parasol': [35, 'Good', 'Seven feet across, with its foot.'],
      'zinc-bucket': [13, 'Good', 'Does not leak. Ten litres.'],
      firewood: [18, 'New', 'Oak and ash, dried for two years. Price is for one crate.', { quantity: 15 }],
    },
  },
  {
    seller: 'priya',
    category: ['Clothing', 'Women'],
    ships: true,
    things: {
      'summer-dress': [
        28,
        'Like New',
        'Cotton with pockets. Worn to one wedding.',
        { variants: ['Size', { S: 0, M: 1, L: 1 }] },
      ],
      'silk-kimono': [95, 'Good', 'Printed silk, lined. One small mend at the hem.'],
      'straw-hat': [17, 'Good', 'Wide brim, blue ribbon.'],
    },
  },
  {
    seller: 'priya',
    category: ['Clothing', 'Men'],
    ships: true,
    things: {
      'trench-coat': [85, 'Good', 'Size L, with the belt and the winter lining.'],
      'denim-jeans': [24, 'Good', '32/32, straight leg, no holes that were not there before.'],
      'cotton-shirt': [
        9,
        'New',
        'Organic cotton, printed in Newark.',
        { variants: ['Size', { S: 3, M: 5, L: 2, XL: 4 }], prices: { XL: 11 } },
      ],
    },
  },
  {
    seller: 'priya',
    category: ['Clothing', 'Accessories'],
    ships: true,
    things: {
      'wool-scarf': [20, 'Like New', 'Merino, six feet long.'],
      'leather-gloves': [14, 'Good', 'Lined with wool, size 8.'],
      'top-hat': [40, 'Good', 'Felt. For magicians and chimney sweeps.'],
      'baseball-cap': [8, 'Good', 'Washed so often that it fits everybody.'],
      sunglasses: [22, 'Like New', 'Polarised, with their case.'],
    },
  },
  {
    seller: 'devon',
    category: ['Shoes & Bags', 'Shoes'],
    ships: true,
    things: {
      'running-shoes': [
        48,
        'Like New',
        'Worn twice. They are faster than I am.',
        { variants: ['Size', { '9': 1, '10': 0, '11': 1 }] },
      ],
      'hiking-boots': [70, 'Good', 'Size 9, waxed, good for another thousand miles.'],
      'leather-shoes': [55, 'Good', 'Resoled in the spring, size 10.'],
      'red-boots': [38, 'Good', 'Size 7. They want to be seen.'],
    },
  },
  {
    seller: 'devon',
    category: ['Shoes & Bags', 'Bags'],
    ships: true,
    things: {
      'school-backpack': [19, 'Good', 'All zips work. The pencil case stays in it.'],
      'blue-backpack': [32, 'Like New', '22 litres with a rain cover.'],
      'leather-handbag': [60, 'Good', 'Soft leather, two inner pockets.'],
      'cabin-suitcase': [35, 'Good', 'Four quiet wheels, fits the overhead bin.'],
      briefcase: [45, 'Good', 'Both locks open with one key. I have the key.', { sold: true }],
    },
  },
  {
    seller: 'samuel',
    category: ['Sports & Outdoors', 'Ball games'],
    ships: true,
    things: {
      'soccer-ball': [18, 'Good', 'Match size, holds its air.'],
      basketball: [15, 'Good', 'For indoor courts, good grip.'],
      'tennis-racket': [42, 'Good', 'New strings, three balls.'],
      badminton: [20, 'Like New', 'Four rackets, a net and feathers enough for a summer.'],
      'table-tennis': [12, 'Good', 'Two bats. The table is still looking for a garage.'],
      'bowling-set': [16, 'Good', 'Ten pins for the yard.'],
    },
  },
  {
    seller: 'samuel',
    category: ['Sports & Outdoors', 'On wheels'],
    ships: true,
    things: {
      skateboard: [40, 'Good', 'Seven layers of maple, new bearings.'],
      'roller-skates': [34, 'Good', 'Size 7, with spare stoppers.'],
      'boxing-gloves': [25, 'Good', '12 ounces. They have met only a bag.'],
    },
  },
  {
    seller: 'samuel',
    category: ['Sports & Outdoors', 'Camping'],
    things: {
      'two-person-tent': [75, 'Good', 'Dry in a storm on Assateague, we were there. Torch included.'],
      'fishing-rod': [30, 'Good', 'Seven feet, with a reel that runs smoothly.'],
      canoe: [420, 'Good', 'Seats two, 15 feet. Paddles and roof straps included.'],
      'wooden-sled': [28, 'Good', 'Ash runners, waxed. Waits for snow.'],
    },
  },
  {
    seller: 'oliver',
    category: ['Bikes'],
    things: {
      'city-bike': [
        140,
        'Like New',
        `Hub brake, new tires from March and a saddle that has just been broken in. The frame fits riders from 5'4" to 5'10". I rode it to the station every day, so it runs well. The lock comes with it and the rear light has a new battery.`,
      ],
      'green-bike': [230, 'Good', 'Steel frame, 18 gears, racks front and back. Ready for a long weekend.'],
      'kick-scooter': [45, 'Good', 'Folds in a second and fits under a desk.'],
    },
  },
  {
    seller: 'walter',
    category: ['Cars & Motorcycles'],
    things: {
      'motor-scooter': [690, 'Good', '50 cc, 4,100 miles, new battery. Two helmets included.'],
      motorcycle: [3200, 'Good', 'Serviced in spring, new chain. Papers in order.'],
      'family-car': [5400, 'Good', 'One owner, every service on paper, 71,000 miles.'],
      'off-road-car': [8900, 'Good', 'Four-wheel drive that has seen more school runs than mud.'],
      'pickup-truck': [6700, 'Fair', 'Runs like it should, looks like it worked.'],
      'camper-van': [12500, 'Good', 'Sleeps two, cooks for four. New water pump.'],
      'small-tractor': [2100, 'Fair', 'Starts at the second try, every time. With a mower deck.'],
    },
  },
  {
    seller: 'marcus',
    category: ['Books'],
    ships: true,
    things: {
      'novel-stack': [20, 'Good', 'Ten good ones. I can’t take them all with me.'],
      'picture-atlas': [25, 'Good', 'Big pages, old borders, lovely drawings.'],
      'open-cookbook': [12, 'Good', 'My grandmother’s notes are in the margins. Read them.'],
      'note-books': [9, 'New', 'Dotted paper and a pen that does not smear.', { quantity: 10 }],
      'desk-globe': [38, 'Good', 'Lights up from within.'],
    },
  },
  {
    seller: 'eli',
    category: ['Music'],
    ships: true,
    things: {
      'electric-guitar': [260, 'Good', 'Low action, new strings, soft case.'],
      'blue-guitar': [190, 'Good', 'I sprayed it myself. It sounds better than it looks, and it looks good.'],
      violin: [210, 'Good', 'Full size with bow and case, set up in May.'],
      saxophone: [540, 'Good', 'Alto, all pads sealed.'],
      trumpet: [150, 'Good', 'Valves run freely. One small dent.'],
      banjo: [130, 'Good', 'Five strings and a new skin.'],
      'hand-drum': [70, 'Good', 'Carved from one piece, goat skin.'],
      'snare-drum': [65, 'Good', 'Sticks and stand included.', { sold: true }],
      accordion: [320, 'Good', '48 bass, dry reeds, straps like new.'],
      'studio-microphone': [95, 'Like New', 'Recorded one podcast. There was no second episode.'],
    },
  },
  {
    seller: 'lucia',
    category: ['Food', 'Bakery'],
    dropoff: true,
    made: true,
    things: {
      'sourdough-bread': [8, 'New', 'Three days of patience, out of the oven at seven.', { quantity: 12 }],
      'birthday-cake': [
        38,
        'New',
        'Tell me the name and the filling two days ahead.',
        { variants: ['Filling', { Chocolate: 3, Lemon: 3, Berry: 2 }], prices: { Berry: 42 } },
      ],
      cupcakes: [16, 'New', 'Six raspberry cupcakes in a box.', { quantity: 5 }],
      'apple-pie': [19, 'New', 'Nine inches, lattice top.', { quantity: 2 }],
    },
  },
  {
    seller: 'rosa',
    category: ['Food', 'Fruit & Vegetables'],
    dropoff: true,
    made: true,
    things: {
      'garden-strawberries': [6, 'New', 'A quart, picked this morning.', { quantity: 10 }],
      'apple-crate': [7, 'New', 'Five pounds, crisp and a little sour.', { quantity: 8 }],
      'garden-vegetables': [22, 'New', 'What the beds gave this week, for two people.', { quantity: 6 }],
    },
  },
  {
    seller: 'rosa',
    category: ['Food', 'Dairy & Eggs'],
    dropoff: true,
    made: true,
    things: {
      'farm-eggs': [5, 'New', 'A dozen, brown and blue. Bring the box back.', { quantity: 14 }],
      'farm-cheese': [13, 'New', 'Half a pound, aged for eight months.', { quantity: 4 }],
    },
  },
  {
    seller: 'grace',
    category: ['Baby & Kids'],
    ships: true,
    things: {
      'baby-bottle': [10, 'New', 'Three bottles, never opened.'],
      'toy-duck': [3, 'Like New', 'Floats upright.'],
      'bedtime-set': [18, 'Good', 'One bear and six books that end well.'],
      'baby-shoes': [12, 'Like New', 'Worn for one recital.'],
      'stacking-blocks': [9, 'Good', 'One to ten, with rounded corners.'],
    },
  },
  {
    seller: 'fiona',
    category: ['Pets'],
    things: {
      'pet-bed': [26, 'Like New', 'He prefers the sofa.'],
      'dog-bones': [8, 'New', 'Five bones, still sealed.', { quantity: 3 }],
      'fish-tank': [6, 'New', 'Born in our tank. Bring a bag with water.', { quantity: 9 }],
      'bird-house': [21, 'New', 'Cedar, with the right hole for chickadees.', { quantity: 4 }],
      'cat-toys': [5, 'New', 'Three balls of wool felt.', { quantity: 7 }],
    },
  },
  {
    seller: 'henry',
    category: ['Tools', 'Hand tools'],
    ships: true,
    things: {
      'claw-hammer': [11, 'Good', 'Hickory handle, 16 ounces.'],
      'hand-saw': [14, 'Good', 'Sharpened by hand. Mind your fingers.'],
      'screwdriver-set': [17, 'Good', 'One screwdriver, one wrench, both better than new ones.'],
      'bench-clamp': [13, 'Good', 'Opens to 12 inches.'],
      'splitting-axe': [36, 'Good', 'Four pounds, fresh edge, leather cover.'],
      'sewing-kit': [10, 'Like New', 'Forty colours and scissors that cut.'],
    },
  },
  {
    seller: 'henry',
    category: ['Tools', 'Workshop'],
    things: {
      'tool-box': [58, 'Good', 'My second one. Everything in it has its place.'],
    },
  },
  {
    seller: 'jonas',
    category: ['Tools', 'Science'],
    ships: true,
    things: {
      microscope: [68, 'Good', 'Up to 400 times, with a box of slides.'],
      telescope: [145, 'Good', 'Shows the rings of Saturn. Tripod included.'],
    },
  },
]
