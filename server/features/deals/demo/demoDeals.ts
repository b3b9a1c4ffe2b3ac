/*
 * Stores the sample deals once the people they belong to exist. Each entry of dealList becomes a
 * full row through the helpers for its service, place, business and coupon, and goes in through
 * insertDeal and setOptions, so search words, times and amounts are derived as for any other deal.
 * When all rows are there, a boost, two saved deals and the views are added to them.
 */
import { codeType, dealPlace, discountType, serviceType } from '@/features/deals/rules/codes'
import { today } from '@/toolkit/rules/dates'
import { processHtml } from '@/toolkit/rules/processHtml'
import { timeZoneOf } from '../../../maps/timeZones'
import type { Seed } from '../../../storage/seed'
import { ago, day } from '../../../time'
import { demoPeople, people, type Neighbour } from '../../accounts/demoPeople'
import { payDemoBoost } from '../../boost/payDemoBoost'
import { reviewStates } from '../../content/kinds'
import { homeOf } from '../../product/demo/sellersHomes'
import { categoryNamed } from '../categories'
import { insertDeal, setOptions } from '../deals'
import { dealList, idOfDeal, type DemoDeal, type DemoDealName } from './dealList'

/**
 * Options decide first, so a deal with both options and a coupon would be a voucher.
 */
const serviceOf = ({ options, coupon }: DemoDeal) =>
  options ? serviceType.voucher : coupon ? serviceType.coupon : serviceType.plain

/**
 * An online deal gets no zip code, which makes insertDeal take the time zone from the owner's
 * home.
 */
function placeOf({ owner, place, website = '' }: DemoDeal) {
  if (place === 'online') return { type: dealPlace.online, venue_location: website }
  const { street, place: home } = homeOf(owner)
  const { city, state, zip } = home.zip
  return {
    type: place === 'both' ? dealPlace.both : dealPlace.inPerson,
    venue_location: street,
    city,
    state,
    zipcode: zip,
  }
}

function businessOf(owner: Neighbour) {
  // The blank texts come before the spread, so they remain only where a person's entry has no
  // store or nothing about it.
  const { store: business_name = '', about_store: about_business = '' } = {
    store: '',
    about_store: '',
    ...people[owner],
  }
  const site = business_name.toLowerCase().replaceAll(' ', '')
  return { business_name, about_business, business_website: `https://${site}.example` }
}

const couponOf = ({ coupon }: DemoDeal) =>
  coupon && {
    code_type: coupon.code.startsWith('VD-') ? codeType.generated : codeType.typed,
    discount_code: coupon.code,
    discount_value: coupon.value,
    discount_type: discountType[coupon.unit],
  }

/** Deals of the stores, in all their kinds and states. Lucia's bread is boosted. */
export const demoDeals: Seed = {
  name: 'deals',
  after: [demoPeople],
  plant(db) {
    for (const [name, deal] of Object.entries<DemoDeal>(dealList)) {
      // Rounding up puts the first day before the moment of posting: posted 1.5 days ago, a deal
      // begins two days ago and lasts until 60 days from now.
      const { owner, days = [-Math.ceil(deal.posted), 60], tags = [], limit = 5 } = deal
      const deals_id = idOfDeal(name as DemoDealName)
      // Counts from now, then takes the date by the owner's clocks, as it may already be tomorrow
      // elsewhere.
      const dayThere = (after: number) => today(timeZoneOf(people[owner].zipcode), Date.now() + after * day)
      insertDeal(db, {
        deals_id,
        user_id: people[owner].user_id,
        deals_name: deal.name,
        category_id: categoryNamed(deal.category)!,
        service_type: serviceOf(deal),
        ...placeOf(deal),
        description: processHtml(deal.description),
        highlight_text: deal.highlights ?? '',
        tags: tags.length ? JSON.stringify(tags.map((tag) => ({ tag }))) : '',
        ...businessOf(owner),
        start_date: `${dayThere(days[0])} 00:00:00`,
        exp_date: `${dayThere(days[1])} 23:59:59`,
        limit_pur_per_person: String(limit),
        allow_multiple: deal.isSingleChoice ? '0' : '1',
        ...couponOf(deal),
        media: JSON.stringify(deal.photos),
        video_thumbs: JSON.stringify(deal.stills ?? []),
        deals_status: reviewStates[deal.review ?? 'approved'],
        created_at: ago(deal.posted * day),
      })
      if (deal.options) setOptions(db, deals_id, deal.options)
    }
    payDemoBoost(db, 'deal', idOfDeal('breadForAMonth'))

    for (const name of ['yogaMorning', 'paintingOnline'] as const) {
      db.insert('saved_deal', { user_id: people.amara.user_id, deals_id: idOfDeal(name) })
    }
    // Leaves out the first three people. Each deal then skips up to six more by its position, so
    // that the numbers of views differ: the deal at 8 skips one.
    const visitors = Object.values(people).slice(3)
    for (const [place, name] of (Object.keys(dealList) as DemoDealName[]).entries()) {
      if ('review' in dealList[name]) continue
      const { owner } = dealList[name]
      for (const { user_id } of visitors.slice(place % 7)) {
        // Owners don't count as visitors of their own deals.
        if (user_id !== people[owner].user_id) db.insert('deal_view', { user_id, deals_id: idOfDeal(name) })
      }
    }
  },
}
