/*
 * Gathers the tables, seeds, endpoints and other parts of business pages and inquiries into the
 * one object that stands for the feature.
 */
import type { Feature } from '../../feature'
import { categoriesEndpoint } from './categories'
import { pageVerdicts } from './console'
import { demoInquiries } from './demo/demoInquiries'
import { demoPageCategories, demoPages } from './demo/demoPages'
import { inquiryEndpoints } from './inquiries'
import { businessLeaving } from './leaving'
import { ownPageEndpoints } from './ownPage'
import { businessFields } from './profileFields'
import { businessTables } from './tables'

/**
 * The seeds stand in the order that their own after lists ask for: categories, pages, inquiries.
 */
export const business: Feature = {
  tables: businessTables,
  seeds: [demoPageCategories, demoPages, demoInquiries],
  endpoints: [categoriesEndpoint, ...ownPageEndpoints, ...inquiryEndpoints],
  profile: businessFields,
  consoleActions: pageVerdicts,
  leaving: businessLeaving,
}
