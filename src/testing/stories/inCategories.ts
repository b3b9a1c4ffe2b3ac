/** What people add in a category or move to another, where some have a fee. */
import { communityApi, EVENT_APIS, jobsApi, productApi } from '@/core/api/endpoints'
import { communityCategories } from '../../../server/features/communities/categories'
import { eventCategories } from '../../../server/features/events/categories'
import { jobCategories } from '../../../server/features/jobs/categories'
import { categories } from '../../../server/features/product/categoryTree'
import { samplePicture } from '../../../server/testing'

const vehicles = categories.find(({ record }) => record.name === 'Cars & Motorcycles')!.record
const books = categories.find(({ record }) => record.name === 'Books')!.record

const evening = '2040-06-12 19:30:00'
const night = '2040-06-12 22:00:00'

/** Each kind with its table, its endpoints, categories with and without a fee, and the rest of its form. */
export const inCategories = [
  {
    table: 'job',
    owner: 'user_id',
    paths: [jobsApi.JOB_ADD, jobsApi.JOB_EDIT],
    categories: [jobCategories.food, jobCategories.technology, jobCategories.office],
    form: {
      title: 'Baker',
      worktype: '2',
      employment_type: '1',
      shift_type: '1',
      job_location: '07040',
      phone: '9735550100',
    },
  },
  {
    table: 'product',
    owner: 'user_id',
    paths: [productApi.ADD_PRODUCT, productApi.EDIT_PRODUCT],
    categories: [books, vehicles],
    form: { name: 'Atlas', pro_condition_id: '3', price: '20', quantity: '2', zipcode: '07040' },
  },
  {
    table: 'event',
    owner: 'user_id',
    paths: [EVENT_APIS.ADD_EVENT, EVENT_APIS.EDIT_EVENT],
    categories: [eventCategories.music, eventCategories.business],
    form: {
      event_name: 'Lantern walk',
      type: '1',
      link: 'https://meet.example.com',
      event_privacy: '1',
      start_date: evening,
      start_time: evening,
      end_date: night,
      end_time: night,
      timezone: 'America/New_York',
      zipcode: '07040',
    },
  },
  {
    table: 'community',
    owner: 'create_by',
    paths: [communityApi.COMMUNITY_ADD, communityApi.COMMUNITY_EDIT],
    categories: [communityCategories.garden, communityCategories.trade],
    form: {
      group_name: 'Balcony Tomatoes',
      image: samplePicture(),
      location: '[{"country_id":"US","selectedOption":"all","states":[],"cities":[]}]',
    },
  },
] as const
