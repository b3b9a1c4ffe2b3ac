/*
 * Founds and edits communities, and tells people whether they may found another. Founding and
 * editing share one path: the fields are read by the same shape, and communityFrom checks them,
 * exchanges the picture and settles the fee before it returns the columns to write. A form that is
 * sent again after a success goes to editCommunity, so it changes the community it has already
 * made. The rights of the person have to be checked before communityFrom runs, since that can
 * already charge and store files.
 */
import { communityApi } from '@/core/api/endpoints'
import { communityRules, longestName, mayFound } from '@/features/communities/rules/communityRules'
import type { CommunitySettings } from '@/features/communities/types'
import { answer, refuse } from '../../api/answers'
import { check } from '../../api/check'
import { owner, requireOwner, signedIn } from '../../api/endpoints'
import { choice, file, flag, id, json, list, record, text, unread } from '../../api/fields'
import { exchangeUpload } from '../../api/uploads'
import type { Database } from '../../storage/database'
import { allCities, states } from '../accounts/locations'
import { payForCategory } from '../boost/payForCategory'
import { paying, type PayingContext } from '../payments/paying'
import { categoryOf } from './categories'
import { creatorOf, findCommunity, type Community } from './communities'

/**
 * Counted over all communities that a person has created, sleeping ones included.
 */
const mostCommunities = 5

const place = text(100)

/**
 * One country and the part of it that is meant. The names may be missing, since just the ids are
 * checked against known places.
 */
const scope = record({
  country_id: id,
  country_name: text(100).or(''),
  selectedOption: choice('all', 'state', 'city'),
  states: list(record({ state_id: place, state_name: text(100).or('') }), 100),
  cities: list(record({ city_id: place, city_name: text(100).or('') }), 30_000),
})

const onOff = choice('0', '1')

/**
 * Most fields have a fallback, so an incomplete form gets as far as communityRules and is answered
 * with the message for that field. An edit writes the fallbacks too: without a status, for
 * example, it stores '1'. The image is the exception, where the earlier one is kept.
 */
const communityShape = {
  category_id: id.or(''),
  group_name: text(longestName).or(''),
  description: text(20_000).or(''),
  location: json(list(scope, 250)).or([]),
  city_id: place.or(''),
  state_id: place.or(''),
  questionnaire: json(list(record({ question: text(500).or(''), required: onOff }), 50)).or([]),
  status: onOff.or('1'),
  is_questionnaire: onOff.or('0'),
  auto_approve: onOff.or('0'),
  tag: json(list(text(100), 50)).or([]),
  image: file('picture').optional,
  /** What the app believes. It grants nothing. */
  is_subscription: flag,
  ...unread('email'),
}

type Save = PayingContext<typeof communityShape>

/** Only places that exist, each country once, and no list that its choice doesn't use. */
function checkScope(scopes: Save['fields']['location']) {
  // Sets, because one scope can name up to 30,000 cities and each of them is looked up.
  const known = {
    states: new Set(states().map(({ state_id }) => state_id)),
    cities: new Set(allCities().map(({ city_id }) => city_id)),
  }
  // The list that belongs to the choice must be filled and the other empty. With 'city', two known
  // cities and no states pass; the same two cities with 'state' or 'all' don't.
  const isPlace = (one: (typeof scopes)[number]) => {
    if (one.country_id !== 'US') return false
    if (one.selectedOption === 'all') return !one.states.length && !one.cities.length
    return one.selectedOption === 'state'
      ? one.states.length > 0 && !one.cities.length && one.states.every(({ state_id }) => known.states.has(state_id))
      : one.cities.length > 0 && !one.states.length && one.cities.every(({ city_id }) => known.cities.has(city_id))
  }
  // Two entries for 'US' make a set of size 1 for a list of 2, which is refused. An empty list
  // passes here; the form's rules have already refused it with a message of its own.
  const countries = new Set(scopes.map(({ country_id }) => country_id))
  if (countries.size < scopes.length || !scopes.every(isPlace)) throw refuse('Please choose the location again.')
}

/** All that the form sets, once it has passed the form's own rules again and its fee is paid. */
function communityFrom(context: Save, community_id: string, before?: Community) {
  const { fields } = context
  // Undefined for an unknown id. The rules then get an empty category and refuse it, which is why
  // the category can be taken as present further down.
  const category = categoryOf(fields.category_id)
  // On an edit the earlier picture counts as the image, so it needn't be sent again.
  check(
    communityRules({
      groupName: fields.group_name,
      category: category?.category_id ?? '',
      image: fields.image ?? before?.image,
      zipCode: fields.location,
      questionnaire: fields.questionnaire,
      questionnaire_enable: fields.is_questionnaire === '1',
    }),
  )
  checkScope(fields.location)
  // The values are worked out from top to bottom and the fee comes last, after the checks. Handing
  // over the earlier paid_id keeps an edit from paying twice. The creator, the creation time and
  // the rules aren't among the columns, so an edit leaves them as they are.
  return {
    category_id: fields.category_id,
    group_name: fields.group_name,
    description: fields.description,
    image: fields.image ? exchangeUpload(context, before?.image, fields.image) : (before?.image ?? ''),
    location: JSON.stringify(fields.location),
    city_id: fields.city_id,
    state_id: fields.state_id,
    questionnaire: JSON.stringify(fields.questionnaire),
    status: fields.status,
    is_questionnaire: fields.is_questionnaire,
    auto_approve: fields.auto_approve,
    tag: JSON.stringify(fields.tag),
    paid_id: payForCategory(context, category!, before?.paid_id, {
      name: fields.group_name,
      type: 'founding',
      paid_for: community_id,
    }),
  }
}

function foundingRights(db: Database, user_id: string): CommunitySettings {
  // The row itself is the ban; it holds nothing but the person.
  const barred = db.get('SELECT 1 FROM barred_founder WHERE user_id = ?', user_id)
  const founded = db.get<{ count: number }>('SELECT count(*) AS count FROM community WHERE create_by = ?', user_id)
  return {
    is_community: barred ? '0' : '1',
    total_communities_allowed: String(mostCommunities),
    create_total_community: String(founded?.count ?? 0),
  }
}

function editCommunity(context: Save, community_id: string) {
  const { db, user } = context
  const before = findCommunity(db, community_id, user.user_id)
  // Must stand before the update below, whose values may exchange the picture and take a payment.
  requireOwner(user, before?.create_by)
  db.update('community', { community_id }, communityFrom(context, community_id, before))
  return answer({ id: community_id }, { message: 'Community updated successfully.' })
}

export const saveEndpoints = [
  signedIn(communityApi.GET_COMMUNITY_SETTING, {}, ({ db, user }) => foundingRights(db, user.user_id)),

  paying(
    communityApi.COMMUNITY_ADD,
    communityShape,
    (context) => {
      const { db, user } = context
      // Asked first, so that nobody pays for a community they may not have.
      if (!mayFound(foundingRights(db, user.user_id))) throw refuse('You can not create another community.')
      // Made before the row exists, because the payment is recorded under this id.
      const community_id = db.newId()
      const created_at = new Date()
      db.insert('community', {
        ...communityFrom(context, community_id),
        community_id,
        create_by: user.user_id,
        created_at,
      })
      // Comes after the community, which the row refers to. It makes the founder a member like
      // others, so they are found in the list of members.
      db.insert('membership', { user_id: user.user_id, community_id, state: 'member', created_at })
      return answer({ id: community_id }, { message: 'Community created successfully.' })
    },
    (context, { data: { id } }) => {
      // Looks up what an earlier attempt has made, by the id in its answer. If that community is
      // gone, the result is undefined and there is nothing to replace. Only a paid one carries a
      // notification type.
      const community = findCommunity(context.db, id, context.user.user_id)
      const words = `Your community “${community?.group_name}” has been created.`
      const type = community?.paid_id ? 'COMMUNITY_DETAILS' : undefined
      return community && { id, words, type, replace: () => editCommunity(context, id) }
    },
  ),

  paying(communityApi.COMMUNITY_EDIT, { ...communityShape, community_id: id }, (context) =>
    editCommunity(context, context.fields.community_id),
  ),

  owner(communityApi.INACTIVE_COMMUNITY, { community_id: id, status: onOff }, creatorOf, ({ db, fields }) => {
    // Changes nothing but the status: the memberships stay, so members can still open a community
    // that sleeps.
    db.run('UPDATE community SET status = ? WHERE community_id = ?', fields.status, fields.community_id)
  }),
]
