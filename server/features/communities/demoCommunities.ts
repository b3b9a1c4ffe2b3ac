/*
 * Plants the first demo communities, with their creators, members and applicants, from the plain
 * descriptions in `communities`. For each description, insertCommunity works out the place, the
 * questionnaire and the flags, writes the community row, and then hands each person to
 * insertMember. The seed names the people and the cards as what has to be planted before it.
 * demoCommunityLife uses the same functions for communities of its own and adds to these, and the
 * tests look up ids here by key.
 */
import type { ScopeRecord } from '@/features/communities/types'
import type { AnsweredQuestion, Question } from '@/toolkit/rules/questions'
import { findZip } from '../../maps/zipcodes'
import { productPhotos, scenePhotos } from '../../photos'
import type { Database } from '../../storage/database'
import type { Seed } from '../../storage/seed'
import { ago, day } from '../../time'
import { demoPeople, people, type Neighbour } from '../accounts/demoPeople'
import { placeIds } from '../accounts/locations'
import { payDemoFee } from '../boost/demoCategoryFee'
import { demoCards } from '../payments/demoCards'
import { communityCategories } from './categories'
import type { Membership } from './communities'

/**
 * A name goes into `members` or `applicants`, not both, as each entry becomes a membership row for
 * that person and this community.
 */
export interface DemoCommunity {
  id: string
  name: string
  about: string
  picture: keyof typeof scenePhotos | keyof typeof productPhotos
  category: keyof typeof communityCategories
  tags: string[]
  /** The first one has created it. */
  members: [Neighbour, ...Neighbour[]]
  /** It applies to the towns of its members, or to all of their state. */
  scope: 'city' | 'state'
  /** What a share costs. */
  cents?: number
  /** Whoever wants to join answers these, of which the first is required, and waits for the creator. */
  questions?: string[]
  /**
   * Answers follow the order of `questions`. Those missing at the end are stored as empty strings.
   */
  applicants?: [Neighbour, Membership, ...answers: string[]][]
  /**
   * Stored as status "0", with which only members can open the community.
   */
  inactive?: boolean
}

/**
 * `satisfies` checks the shape but keeps the literal keys, so that a type such as that of
 * rulesOfOlder can be built from them.
 */
export const communities = {
  makers: {
    id: '701',
    name: 'Maplewood Makers',
    about: 'Potters, weavers and woodworkers of the town. We swap tools, share firings and see new work first.',
    picture: 'repair-cafe',
    category: 'crafts',
    tags: ['pottery', 'woodwork', 'textiles'],
    members: ['theo', 'amara', 'nadia', 'ingrid', 'marta', 'henry', 'lucia'],
    scope: 'city',
  },
  market: {
    id: '702',
    name: 'Saturday Market Regulars',
    about: 'What the stalls bring this week. The fee for a post pays for the tents and the coffee.',
    picture: 'farmers-market',
    category: 'food',
    tags: ['market', 'local food'],
    members: ['rosa', 'theo', 'lucia', 'amara', 'ingrid', 'grace', 'walter', 'hannah', 'samuel'],
    scope: 'state',
    cents: 300,
  },
  gifts: {
    id: '703',
    name: 'Essex County Gift Guide',
    about: 'Presents that were made within ten miles. The fee for a post pays for the printed guide.',
    picture: 'winter-market',
    category: 'crafts',
    tags: ['gifts', 'handmade'],
    members: ['nadia', 'theo', 'priya', 'marta', 'fiona', 'devon'],
    scope: 'state',
    cents: 500,
  },
  plants: {
    id: '704',
    name: 'Seed and Plant Swap',
    about: 'Too many seedlings, too few pots? Somebody here has the opposite trouble.',
    picture: 'plant-swap',
    category: 'garden',
    tags: ['seeds', 'cuttings'],
    members: ['ingrid', 'theo', 'amara', 'rosa', 'walter', 'lucia'],
    scope: 'city',
  },
  runners: {
    id: '705',
    name: 'Reservoir Runners',
    about: 'Two laps on Tuesdays and Fridays at half past six. Nobody runs alone, and nobody is left behind.',
    picture: 'morning-run',
    category: 'sports',
    tags: ['running', 'early birds'],
    members: ['amara', 'oliver', 'eli', 'hannah'],
    scope: 'state',
    questions: ['How far do you usually run?', 'Which mornings suit you?'],
    applicants: [
      ['grace', 'pending', 'About five miles.', 'Fridays'],
      ['theo', 'pending', 'From the kiln to the kitchen, so far.'],
      ['marcus', 'rejected', 'I only want to sell my old shoes.'],
    ],
  },
  yardSales: {
    id: '706',
    name: 'Yard Sales and Curb Finds',
    about: 'Where the tables stand this weekend, and what waits at the curb for free.',
    picture: 'yard-sale',
    category: 'neighbours',
    tags: ['yard sale', 'free'],
    members: ['marta', 'henry', 'jonas', 'priya', 'walter', 'devon', 'fiona', 'samuel'],
    scope: 'state',
  },
  jazz: {
    id: '707',
    name: 'Courtyard Jazz Friends',
    about: 'Players and listeners of the Thursday sessions. Bring a chair or a horn.',
    picture: 'courtyard-jazz',
    category: 'music',
    tags: ['jazz', 'sessions'],
    members: ['jonas', 'samuel', 'nadia', 'eli'],
    scope: 'city',
  },
  fair: {
    id: '708',
    name: 'Summer Fair Helpers',
    about: 'Thank you all for this year. We wake up again when the planning starts.',
    picture: 'summer-fair',
    category: 'neighbours',
    tags: ['volunteers'],
    members: ['theo', 'amara', 'henry', 'grace'],
    scope: 'city',
    inactive: true,
  },
} satisfies Record<string, DemoCommunity>

/**
 * Builds the one entry of the `location` list, which the place condition in communities.ts reads
 * by these key names. For "state" it takes the state of the first member whose zip code is found,
 * even if others live elsewhere. For "city" it takes the towns of all members, each once. If no
 * zip code is found, both lists stay empty and the community covers nobody's place.
 */
function scopeOf({ scope, members }: DemoCommunity): ScopeRecord {
  const zips = members.flatMap((name) => findZip(people[name].zipcode) ?? [])
  const home = zips[0]
  const towns = new Set(zips.map((zip) => placeIds(zip).city_id))
  return {
    country_id: 'US',
    country_name: 'United States',
    selectedOption: scope,
    states: scope === 'state' && home ? [{ state_id: home.state, state_name: home.stateName }] : [],
    cities: scope === 'city' ? [...towns].map((town) => ({ city_id: town, city_name: town })) : [],
  }
}

/**
 * The scene photo wins if a name is in both sets. For a product, the first of its files is taken.
 */
const pictureOf = (name: DemoCommunity['picture']) =>
  name in scenePhotos
    ? scenePhotos[name as keyof typeof scenePhotos]
    : productPhotos[name as keyof typeof productPhotos].files[0]

/** The questions as the table keeps them. Only the first has to be answered. */
export const questionsFrom = (questions: readonly string[]): Question[] =>
  questions.map((question, index) => ({ question, required: index ? '0' : '1' }))

/**
 * Writes one membership row, whatever its state. Each answer carries its question and required
 * flag along, so the row can be read without the community's questionnaire. With no answers the
 * column holds an empty string, not "[]".
 */
export function insertMember(
  db: Database,
  community_id: string,
  name: Neighbour,
  state: Membership,
  created_at: string,
  answers: readonly AnsweredQuestion[] = [],
) {
  const answer = answers.length ? JSON.stringify(answers) : ''
  db.insert('membership', { user_id: people[name].user_id, community_id, state, answer, created_at })
}

/**
 * Questions alone decide how joining works: with at least one, auto_approve is "0" and
 * is_questionnaire "1", with none it is the other way round. city_id and state_id come from the
 * creator's zip code, while `location` comes from scopeOf and may name more towns. `rules` is not
 * set here.
 */
export function insertCommunity(db: Database, community: DemoCommunity) {
  const { id: community_id, name, members, questions = [], applicants = [] } = community
  const creator = people[members[0]]
  const category = communityCategories[community.category]
  const created_at = ago(40 * day)
  const questionnaire = questionsFrom(questions)
  db.insert('community', {
    community_id,
    create_by: creator.user_id,
    group_name: name,
    description: `<p>${community.about}</p>`,
    image: pictureOf(community.picture) ?? '',
    category_id: category.category_id,
    paid_id: payDemoFee(db, category, {
      user_id: creator.user_id,
      name,
      type: 'founding',
      paid_for: community_id,
      created_at,
    }),
    share_cents: community.cents ?? 0,
    auto_approve: questions.length ? '0' : '1',
    is_questionnaire: questions.length ? '1' : '0',
    status: community.inactive ? '0' : '1',
    ...placeIds(findZip(creator.zipcode)),
    tag: JSON.stringify(community.tags),
    location: JSON.stringify([scopeOf(community)]),
    questionnaire: JSON.stringify(questionnaire),
    created_at,
  })
  // Members join three days apart, starting when the community was created: the creator 40 days
  // ago, the second 37, the ninth of the market 16. For a fifteenth, 40 - 14 * 3 = -2 would be
  // negative, so a list that long needs a smaller step.
  members.forEach((name, index) => insertMember(db, community_id, name, 'member', ago((40 - index * 3) * day)))
  applicants.forEach(([name, state, ...answers], index) => {
    // Each answer is found by the place of its question. Theo gave one answer to the two questions
    // of the runners, so his second is stored as an empty string.
    const answered = questionnaire.map((one, place) => ({ ...one, answer: answers[place] ?? '' }))
    insertMember(db, community_id, name, state, ago((index + 1) * day), answered)
  })
}

export const demoCommunities: Seed = {
  name: 'communities',
  after: [demoPeople, demoCards],
  plant(db) {
    for (const community of Object.values<DemoCommunity>(communities)) insertCommunity(db, community)
  },
}
