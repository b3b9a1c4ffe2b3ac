/** The forms that add something and edit it later, as their screens fill and send them. */
import { people, type Neighbour } from '../../server/features/accounts/demoPeople'
import { idOfCategory } from '../../server/features/business/demo/demoPages'
import { communityCategories } from '../../server/features/communities/categories'
import { communities } from '../../server/features/communities/demoCommunities'
import { idOfDeal } from '../../server/features/deals/demo/dealList'
import { eventCategories } from '../../server/features/events/categories'
import { idOfEvent } from '../../server/features/events/demo/demoEvents'
import { jobCategories } from '../../server/features/jobs/categories'
import { theosJobs } from '../../server/features/jobs/demo/jobTexts'
import { theosPosts } from '../../server/features/posts/demo/demoPosts'
import { categories } from '../../server/features/product/categoryTree'
import { idOfThing } from '../../server/features/product/demo/demoProducts'
import {
  BusinessApi,
  communityApi,
  DEALS_APIS,
  EVENT_APIS,
  feedcategoriesApi,
  jobsApi,
  productApi,
} from '@/core/api/endpoints'
import { setListingPlace } from '@/features/accounts/listingPlace'
import { beginPage } from '@/features/business/form/beginPage'
import { changeBusiness, fillBusiness } from '@/features/business/form/businessDraftSlice'
import { savePage } from '@/features/business/form/savePage'
import { businessKind, profileType } from '@/features/business/rules/codes'
import { saved } from '@/features/checkout/testing'
import { changeCommunity, emptyCommunity, fillCommunity } from '@/features/communities/communityFormSlice'
import { askForOwn } from '@/features/communities/form/askForOwn'
import { draftOf as communityDraftOf } from '@/features/communities/form/draftOf'
import { saveCommunity } from '@/features/communities/form/saveCommunity'
import type { CommunityDraft } from '@/features/communities/types'
import { changeDeal, emptyDeal, fillDeal } from '@/features/deals/form/dealFormSlice'
import { loadDraft as loadDeal } from '@/features/deals/form/loadDraft'
import { saveDeal } from '@/features/deals/form/saveDeal'
import { changeEvent, emptyEvent, fillEvent } from '@/features/events/form/eventFormSlice'
import { loadDraft as loadEvent } from '@/features/events/form/loadDraft'
import { saveEvent } from '@/features/events/form/saveEvent'
import { draftOf as jobDraftOf } from '@/features/jobs/form/draftOf'
import { getOwnJob } from '@/features/jobs/form/getOwnJob'
import { saveJob } from '@/features/jobs/form/saveJob'
import { changeJob, emptyJob, fillJob } from '@/features/jobs/jobFormSlice'
import { changeDraft } from '@/features/listing/addProductSlice'
import { editListing } from '@/features/listing/editListing'
import { optionsOf } from '@/features/listing/rules/attributes'
import { saveListing } from '@/features/listing/submission/saveListing'
import { loadPostForEdit } from '@/features/posts/loadPostForEdit'
import { changePost, emptyPost, fillPost } from '@/features/posts/write/postFormSlice'
import { savePost } from '@/features/posts/write/savePost'
import type { MediaItem } from '@/toolkit/upload/types'
import type { TestApp } from './startApp'

export type OpenForm = ReturnType<TestApp['openForm']>

export interface SavedForm {
  /** Where it adds, and where it edits. */
  paths: [add: string, edit: string]
  /** Who adds one. Theo has one already. */
  who: Neighbour
  theos: string
  /** Where its records are kept: their table, and the columns of what `write` and `show` change. */
  stored: Record<'table' | 'id' | 'words' | 'pictures', string>
  /** In a category with a fee, if there are any. */
  isPaid: boolean
  begin: (form: OpenForm) => unknown
  edit: (form: OpenForm, id: string) => unknown
  write: (form: OpenForm, words: string) => unknown
  pictures: (form: OpenForm) => MediaItem[]
  /** Of some kinds, only the first. */
  show: (form: OpenForm, pictures: MediaItem[]) => unknown
  send: (form: OpenForm) => Promise<unknown>
}

const isOk = async (sent: Promise<{ ok: boolean }>) => (await sent).ok

const town = { zipcode: '07040', city: 'Maplewood', state: 'NJ' }

const picturesIn = (picture: MediaItem | null) => (picture ? [picture] : [])

export const savedForms: Record<string, SavedForm> = {
  post: {
    paths: [feedcategoriesApi.FEED_ADD_FEED, feedcategoriesApi.FEED_EDIT_DATA],
    who: 'amara',
    theos: theosPosts.forMakers.id,
    stored: { table: 'post', id: 'post_id', words: 'title', pictures: 'media' },
    isPaid: false,
    begin: ({ dispatch }) => dispatch(changePost(emptyPost)),
    edit: async ({ dispatch }, id) => dispatch(fillPost((await dispatch(loadPostForEdit(id))).data!)),
    write: ({ dispatch }, words) => dispatch(changePost({ feedTitle: `<div>${words}</div>` })),
    pictures: ({ state }) => state().feedcategoryList.uploadImage,
    show: ({ dispatch }, uploadImage) => dispatch(changePost({ uploadImage })),
    send: ({ dispatch }) => isOk(dispatch(savePost())),
  },
  listing: {
    paths: [productApi.ADD_PRODUCT, productApi.EDIT_PRODUCT],
    who: 'amara',
    theos: idOfThing('stoneware-teapot'),
    stored: { table: 'product', id: 'product_id', words: 'name', pictures: 'media' },
    isPaid: true,
    begin({ dispatch }) {
      const category = categories.find(({ record }) => record.name === 'Cars & Motorcycles')!.record
      const productAttributes = category.cat_attibute.map((attribute) => {
        const { value, value_id } = optionsOf(attribute)[0] ?? { value: attribute.value, value_id: '' }
        return { filter_id: attribute.filter_id, value, value_id }
      })
      dispatch(changeDraft({ category, productAttributes, productCondition: '3', productPrice: '60' }))
      dispatch(setListingPlace({ zip: '07042', address: 'Montclair, NJ' }))
    },
    edit: ({ dispatch }, id) => dispatch(editListing(id)),
    write: ({ dispatch }, productTitle) => dispatch(changeDraft({ productTitle })),
    pictures: ({ state }) => state().addProduct.uploadImage,
    show: ({ dispatch }, uploadImage) => dispatch(changeDraft({ uploadImage })),
    send: ({ dispatch }) => isOk(dispatch(saveListing(saved))),
  },
  event: {
    paths: [EVENT_APIS.ADD_EVENT, EVENT_APIS.EDIT_EVENT],
    who: 'amara',
    theos: idOfEvent('We open the kiln'),
    stored: { table: 'event', id: 'event_id', words: 'event_name', pictures: 'media' },
    isPaid: true,
    begin({ dispatch }) {
      const [start, end] = ['2030-06-12 19:30:00', '2030-06-12 22:00:00']
      const dates = { start_date: start, start_time: start, end_date: end, end_time: end, timezone: 'America/New_York' }
      const kind = { type: '2', event_privacy: '1', category: eventCategories.business } as const
      dispatch(changeEvent({ ...emptyEvent, ...town, ...dates, ...kind, address: '31 Baker Street' }))
    },
    edit: async ({ dispatch }, id) => dispatch(fillEvent((await dispatch(loadEvent(id))).data!)),
    write: ({ dispatch }, name) => dispatch(changeEvent({ name })),
    pictures: ({ state }) => state().eventForm.images,
    show: ({ dispatch }, images) => dispatch(changeEvent({ images })),
    send({ dispatch }) {
      // A refusal has them chosen anew.
      dispatch(changeEvent({ means: saved }))
      return dispatch(saveEvent())
    },
  },
  deal: {
    paths: [DEALS_APIS.ADD_DEALS, DEALS_APIS.EDIT_DEALS],
    who: 'amara',
    theos: idOfDeal('firstBowl'),
    stored: { table: 'deal', id: 'deals_id', words: 'deals_name', pictures: 'media' },
    isPaid: false,
    begin({ dispatch }) {
      const category = { category_id: '1', category_name: 'Food & Drink' }
      const dates = { start_date: '2030-03-01 00:00:00', end_date: '2030-03-31 23:59:59' }
      dispatch(changeDeal({ ...emptyDeal, ...town, ...dates, category, venue_location: '12 Main St' }))
    },
    edit: async ({ dispatch }, id) => dispatch(fillDeal((await dispatch(loadDeal(id))).data!)),
    write: ({ dispatch }, name) => dispatch(changeDeal({ name })),
    pictures: ({ state }) => state().dealForm.images,
    show: ({ dispatch }, images) => dispatch(changeDeal({ images })),
    send: ({ dispatch }) => dispatch(saveDeal()),
  },
  job: {
    paths: [jobsApi.JOB_ADD, jobsApi.JOB_EDIT],
    who: 'amara',
    theos: theosJobs.forMakers.id,
    stored: { table: 'job', id: 'job_id', words: 'title', pictures: 'company_logo' },
    isPaid: true,
    begin({ dispatch }) {
      const jobCategory = jobCategories.office.category_id
      const kind = { jobCategory, shiftType: '1', workType: '2', employmentType: '1' }
      const place = { jobZipCode: '07040', city: 'Maplewood', phoneNumber: '9735550100' }
      dispatch(changeJob({ ...emptyJob, ...kind, ...place }))
    },
    edit: async ({ dispatch }, id) => dispatch(fillJob(jobDraftOf((await getOwnJob(id)).data!))),
    write: ({ dispatch }, jobTitle) => dispatch(changeJob({ jobTitle })),
    pictures: ({ state }) => picturesIn(state().jobForm.companyLogo),
    show: ({ dispatch }, [companyLogo = null]) => dispatch(changeJob({ companyLogo })),
    send({ dispatch, state }) {
      const { jobCategory } = state().jobForm
      const category = Object.values(jobCategories).find(({ category_id }) => category_id === jobCategory)!
      return isOk(dispatch(saveJob(category, saved)))
    },
  },
  community: {
    paths: [communityApi.COMMUNITY_ADD, communityApi.COMMUNITY_EDIT],
    who: 'amara',
    theos: communities.makers.id,
    stored: { table: 'community', id: 'community_id', words: 'group_name', pictures: 'image' },
    isPaid: true,
    begin({ dispatch }) {
      const country = { country_id: 'US', country_name: 'United States', states: [], cities: [], selectedOption: 'all' }
      const zipCode = [country] as CommunityDraft['zipCode']
      dispatch(changeCommunity({ ...emptyCommunity, category: communityCategories.trade.category_id, zipCode }))
    },
    edit: async ({ dispatch }, id) => dispatch(fillCommunity(communityDraftOf((await dispatch(askForOwn(id))).data!))),
    write: ({ dispatch }, groupName) => dispatch(changeCommunity({ groupName })),
    pictures: ({ state }) => picturesIn(state().communityForm.image),
    show: ({ dispatch }, [image = null]) => dispatch(changeCommunity({ image })),
    send({ dispatch, state }) {
      const { category: chosen } = state().communityForm
      const category = Object.values(communityCategories).find(({ category_id }) => category_id === chosen)!
      return isOk(dispatch(saveCommunity(category, saved)))
    },
  },
  page: {
    paths: [BusinessApi.ADD_BUSINESS, BusinessApi.EDIT_BUSINESS],
    who: 'amara',
    theos: people.theo.user_id,
    stored: { table: 'shop', id: 'shop_id', words: 'shop_name', pictures: 'profile' },
    isPaid: false,
    async begin({ dispatch }) {
      dispatch(fillBusiness((await dispatch(beginPage())).data!))
      const store_category = [{ category_id: idOfCategory('garden'), category_name: 'Home & Garden' }]
      const kind = { Address: businessKind.online, zipcode: '', profileType: profileType.creator }
      dispatch(changeBusiness({ ...kind, store_category }))
    },
    edit: async ({ dispatch }) => dispatch(fillBusiness((await dispatch(beginPage())).data!)),
    write: ({ dispatch }, shopName) => dispatch(changeBusiness({ shopName })),
    pictures: ({ state }) => picturesIn(state().ListBussiness.profile),
    show: ({ dispatch }, [profile = null]) => dispatch(changeBusiness({ profile })),
    send: ({ dispatch }) => isOk(dispatch(savePage())),
  },
}
