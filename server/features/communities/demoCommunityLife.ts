/*
 * Fills the demo beyond the first communities: it plants the newer ones, writes rules for both
 * sets, gives the makers a questionnaire and applicants, and changes the creator of the runners.
 * The newer communities go through the same insertCommunity as the older ones. That function
 * leaves rules out, so they are gathered by community id and written in a second pass. The seed
 * has to come after demoCommunities, because it also updates rows which that seed has planted.
 */
import type { Seed } from '../../storage/seed'
import { ago, day } from '../../time'
import { people } from '../accounts/demoPeople'
import {
  communities,
  demoCommunities,
  insertCommunity,
  insertMember,
  questionsFrom,
  type DemoCommunity,
} from './demoCommunities'

/**
 * insertCommunity takes this as a plain DemoCommunity and does not look at `rules`, so the seed
 * below has to store them itself.
 */
interface LivelyCommunity extends DemoCommunity {
  /**
   * The order is kept through to the stored JSON. Each entry below has at least one rule, though
   * the type would also take an empty list.
   */
  rules: Rule[]
}

/**
 * toJson turns this pair into an object with the same two names before it is stored. The labels do
 * not protect the order: both parts are strings, so a title and a description that are swapped
 * would still compile.
 */
type Rule = [title: string, description: string]

/**
 * Several communities share this rule, but each row gets its own copy in its JSON, so a change
 * here shows only in a database that is planted afterwards.
 */
const kindness: Rule = ['Be kind', 'We meet each other at the bakery tomorrow. Write as you would speak there.']
const noSpam: Rule = [
  'No advertising without an offer',
  'Show what you make or give away, not the same banner each week.',
]
const stayNear: Rule = ['Keep it near', 'What stands further away than a short drive belongs elsewhere.']

/** The newer ones: with those of `demoCommunities`, more than fit on one page around Maplewood. */
export const newerCommunities = {
  books: {
    id: '711',
    name: 'Open Shelf Book Club',
    about: 'One novel a month, one long table and no homework. The next book is always chosen by the newest member.',
    picture: 'novel-stack',
    category: 'learning',
    tags: ['books', 'reading'],
    members: ['grace', 'amara', 'walter', 'nadia', 'hannah'],
    scope: 'state',
    rules: [kindness, ['No spoilers', 'Say the page first, so that others can stop reading in time.']],
  },
  bread: {
    id: '712',
    name: 'Sourdough Circle',
    about: 'Starters to give away, loaves to compare, and honest answers to flat ones.',
    picture: 'sourdough-bread',
    category: 'food',
    tags: ['bread', 'baking'],
    members: ['lucia', 'amara', 'rosa', 'fiona', 'henry', 'priya'],
    scope: 'state',
    rules: [kindness, ['Name what is in it', 'Nuts, milk and seeds first, praise afterwards.']],
  },
  cyclists: {
    id: '713',
    name: 'Two Wheels to Work',
    about: 'Quiet routes, safe racks and company on the way to the train. Oliver brings a pump.',
    picture: 'city-bike',
    category: 'sports',
    tags: ['cycling', 'commuting'],
    members: ['oliver', 'eli', 'jonas', 'devon'],
    scope: 'state',
    rules: [stayNear, ['Lights on', 'Nobody rides with us in the dark without them.']],
  },
  parents: {
    id: '714',
    name: 'South Mountain Parents',
    about: 'Outgrown boots, trusted sitters and the playground that has shade.',
    picture: 'teddy-bear',
    category: 'family',
    tags: ['children', 'hand-me-downs'],
    members: ['hannah', 'marta', 'samuel', 'grace', 'theo'],
    scope: 'state',
    questions: ['Which town do you live in?', 'How old are your children?'],
    applicants: [['priya', 'pending', 'Montclair', 'Two and five']],
    rules: [kindness, ['No pictures of other people’s children', 'Not even with their faces turned away.']],
  },
  gamers: {
    id: '715',
    name: 'Thursday Board Games',
    about: 'Long games, short games and one table for those who only want to watch.',
    picture: 'board-games',
    category: 'family',
    tags: ['games', 'evenings'],
    members: ['eli', 'devon', 'fiona'],
    scope: 'state',
    rules: [kindness],
  },
  stars: {
    id: '716',
    name: 'Dark Sky Watchers',
    about: 'When the clouds leave, somebody writes here and we meet on the field behind the school.',
    picture: 'star-watching',
    category: 'learning',
    tags: ['stars', 'telescopes'],
    members: ['walter', 'jonas', 'henry', 'amara'],
    scope: 'state',
    rules: [['Red lights only', 'White ones blind everybody for half an hour.']],
  },
  football: {
    id: '717',
    name: 'Sunday Street Football',
    about: 'Two jackets, one ball, and a game that ends when it gets dark.',
    picture: 'street-football',
    category: 'sports',
    tags: ['football'],
    members: ['samuel', 'devon', 'eli', 'theo'],
    scope: 'state',
    rules: [kindness, ['Small ones first', 'Whoever is under twelve chooses their team.']],
  },
  repair: {
    id: '718',
    name: 'Fix It Together',
    about:
      'Toasters, lamps and zips get a second life on the last Saturday of the month. Bring it clean, take it home whole.',
    picture: 'tool-box',
    category: 'neighbours',
    tags: ['repair', 'tools'],
    members: ['henry', 'jonas', 'theo', 'ingrid', 'walter'],
    scope: 'state',
    rules: [['You stay with your thing', 'We repair it with you, not for you.'], stayNear],
  },
  dogs: {
    id: '719',
    name: 'Dogs of Maplewood',
    about: 'Walking company, lost and found, and who looks after whom over the holidays.',
    picture: 'pet-bed',
    category: 'neighbours',
    tags: ['dogs', 'walks'],
    members: ['fiona', 'amara', 'hannah', 'rosa'],
    scope: 'state',
    rules: [kindness, ['Lost dogs stay on top', 'Please write nothing else until the dog is home.']],
  },
  painters: {
    id: '720',
    name: 'Sunday Painters',
    about: 'We carry our easels to one place a week and compare what everybody saw in it.',
    picture: 'paint-set',
    category: 'crafts',
    tags: ['painting', 'outdoors'],
    members: ['nadia', 'priya', 'grace'],
    scope: 'state',
    rules: [['Ask before you advise', 'Some of us want to find the mistake alone.']],
  },
  strings: {
    id: '721',
    name: 'Porch Strings',
    about: 'Banjos, guitars and whatever else has strings. Three chords are enough to sit in.',
    picture: 'banjo',
    category: 'music',
    tags: ['guitar', 'banjo'],
    members: ['samuel', 'jonas', 'marta'],
    scope: 'state',
    rules: [kindness],
  },
  bulk: {
    id: '722',
    name: 'Bulk Buyers of Essex County',
    about: 'Flour, olive oil and firewood by the pallet, shared at the price of one.',
    picture: 'firewood',
    category: 'trade',
    tags: ['saving', 'sharing'],
    members: ['marta', 'rosa', 'henry'],
    scope: 'state',
    rules: [['Pay before we order', 'Nobody should be left with forty bottles.']],
  },
  meadow: {
    id: '723',
    name: 'Wild Lawn Project',
    about: 'Less mowing, more bees. We share seeds, signs for doubtful neighbours, and patience.',
    picture: 'sunflowers',
    category: 'garden',
    tags: ['meadow', 'bees'],
    members: ['ingrid', 'rosa', 'walter', 'amara'],
    scope: 'state',
    rules: [['Native seeds only', 'Ask when you are not sure. Ingrid always is.']],
  },
  walkers: {
    id: '724',
    name: 'Early Hikers',
    about: 'At the trail by seven, at home for a late breakfast.',
    picture: 'hiking-boots',
    category: 'sports',
    tags: ['hiking', 'mornings'],
    members: ['hannah', 'oliver', 'grace'],
    scope: 'state',
    rules: [['Nobody walks alone', 'The slowest sets the pace.']],
  },
  knitters: {
    id: '726',
    name: 'Knit and Natter',
    about: 'Wednesdays at the library, second floor, by the radiator. Unfinished things are welcome.',
    picture: 'wool-yarn',
    category: 'crafts',
    tags: ['knitting', 'wool'],
    members: ['priya', 'marta', 'ingrid'],
    scope: 'state',
    rules: [kindness],
  },
  carpool: {
    id: '727',
    name: 'Shore Carpool',
    about: 'Four seats, one parking space and a vote on the music.',
    picture: 'family-car',
    category: 'neighbours',
    tags: ['beach', 'rides'],
    members: ['devon', 'fiona', 'amara', 'eli'],
    scope: 'state',
    rules: [['Share the costs', 'Fuel and tolls, split by heads. Nobody earns on a ride.']],
  },
  soup: {
    id: '728',
    name: 'Soup for Neighbours',
    about: 'Somebody is ill or has a newborn? We take turns at the door with a pot.',
    picture: 'stew-pot',
    category: 'neighbours',
    tags: ['cooking', 'helping'],
    members: ['rosa', 'lucia', 'grace', 'walter', 'theo'],
    scope: 'state',
    rules: [['Ask about allergies', 'And label the pot, or it never comes home.'], kindness],
  },
  vinyl: {
    id: '729',
    name: 'Side B Listening Nights',
    about: 'Everybody brings one record and plays the side that nobody knows.',
    picture: 'portable-radio',
    category: 'music',
    tags: ['records', 'evenings'],
    members: ['jonas', 'nadia', 'samuel'],
    scope: 'state',
    rules: [['Clean hands', 'Records are held by their edges.']],
  },
  cambridge: {
    id: '725',
    name: 'Cambridge Curb Finds',
    about: 'What students leave on the first of September is enough for a year.',
    picture: 'yard-sale',
    category: 'neighbours',
    tags: ['free', 'furniture'],
    members: ['marcus'],
    scope: 'state',
    rules: [stayNear],
  },
} satisfies Record<string, LivelyCommunity>

/**
 * Rules for communities that demoCommunities has planted without them. Partial lets one be left
 * out: fair has no entry, so its rules are not touched and stay as they were after the insert. A
 * key that is not in `communities` does not compile.
 */
const rulesOfOlder: Partial<Record<keyof typeof communities, Rule[]>> = {
  makers: [
    ['Show work, not adverts', 'Tell how it was made. Whoever wants to buy it will ask.'],
    ['Members’ prices stay here', 'What is offered to members only is not for a shop window.'],
    kindness,
  ],
  market: [noSpam, ['Stalls first', 'Before Saturday noon, the stalls of the day have the floor.']],
  gifts: [['Made within ten miles', 'The guide is about our neighbours. Imported goods are taken out.'], noSpam],
  plants: [['Say if it is sick', 'One infested pot costs a whole greenhouse.'], stayNear],
  runners: [kindness, ['The last one is never alone', 'Whoever is fastest turns round and collects the others.']],
  yardSales: [stayNear, ['First come, first served', 'Nothing is kept for a friend of a friend.']],
  jazz: [kindness],
}

/**
 * The stored form is a JSON list of objects, each with a title and a description. The rules
 * endpoint puts this text unparsed into a JSON text of its own, so whoever reads its answer has to
 * parse the rules once more.
 */
const toJson = (rules: readonly Rule[]) => JSON.stringify(rules.map(([title, description]) => ({ title, description })))

const { makers, runners } = communities

/**
 * questionsFrom marks the first question as required and the second as optional, which is why an
 * applicant below can leave the second empty. The same array goes into the community row and into
 * the answers of each applicant, so the two agree word for word.
 */
const makersQuestions = questionsFrom(['What do you make?', 'Where can we see some of it?'])

/** Those who would like to join the makers, with their answers. */
const applicants = [
  ['priya', 'pending', 'Silk scarves, dyed with onions and walnuts.', 'On my profile'],
  ['oliver', 'pending', 'Bike frames into lamps.', ''],
  ['devon', 'rejected', 'I resell phone cases.', 'In my shop'],
] as const

/**
 * Only demoCommunities is named in `after`. That seed in its turn names the people and the cards,
 * on which insertCommunity relies here too.
 */
export const demoCommunityLife: Seed = {
  name: 'more communities',
  after: [demoCommunities],
  // Each newer community is inserted before its rules are written, since an update needs a row to
  // change. The last step changes only the creator of the runners. Amara's membership row stays,
  // so she still counts as a member, while code that compares create_by now takes Oliver for the
  // creator.
  plant(db) {
    // Keyed by community id, which the two sets do not share: 701 to 708 and 711 to 729. If an id
    // came twice, the later rules would silently replace the earlier ones.
    const rulesById = new Map<string, readonly Rule[]>()
    for (const community of Object.values<LivelyCommunity>(newerCommunities)) {
      insertCommunity(db, community)
      rulesById.set(community.id, community.rules)
    }
    // Object.entries types its keys as plain strings, hence the cast. It holds because
    // rulesOfOlder takes its keys from `communities`.
    for (const [name, rules] of Object.entries(rulesOfOlder)) {
      rulesById.set(communities[name as keyof typeof communities].id, rules)
    }
    // One update for each community with rules: 19 newer ones and 7 older ones.
    for (const [community_id, rules] of rulesById) db.update('community', { community_id }, { rules: toJson(rules) })

    // The makers were planted without questions, so their row says auto_approve "1",
    // is_questionnaire "0" and an empty list. The three change together, or the row would
    // contradict itself and the applicants who wait below. Members planted earlier keep their
    // empty answer.
    db.update(
      'community',
      { community_id: makers.id },
      { auto_approve: '0', is_questionnaire: '1', questionnaire: JSON.stringify(makersQuestions) },
    )
    // As in insertCommunity, the applicants came one, two and three days ago, and answers go to
    // questions by place. Each applicant here lists two answers, even if one is empty, so the
    // fallback matters only for somebody added with fewer.
    applicants.forEach(([name, state, ...answers], index) =>
      insertMember(
        db,
        makers.id,
        name,
        state,
        ago((index + 1) * day),
        makersQuestions.map((one, place) => ({ ...one, answer: answers[place] ?? '' })),
      ),
    )
    // Amara has passed the runners on, and runs more than ever.
    db.update('community', { community_id: runners.id }, { create_by: people.oliver.user_id })
  },
}
