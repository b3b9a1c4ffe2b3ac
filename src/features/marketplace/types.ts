import type { categoriesApi, productApi, settingsApi, slidersApi } from '@/core/api/endpoints'
import type { ProductRow } from '@/features/product/types'

/** A property that listings of a category have, such as their size. */
export interface CategoryAttribute {
  filter_id: string
  name: string
  type: 'dropdown' | 'range'
  /** For "dropdown", JSON text of the options, each `{ value_id, value }`. For "range", its ends, as "1;20". */
  value: string
}

export interface CategoryRecord {
  category_id: string
  name: string
  image: string
  /** "4" for the entry that contains all locally made products. */
  filter: string
  cat_attibute: CategoryAttribute[]
  /** Additional steps for listing a product in this category, see `listingSteps`. */
  extra_attibute: { id: string }[]
  /** "1" if a listing costs `listing_price`. */
  paid_listing: string
  listing_price: string
}

interface SubCategoryRecord {
  sub_category_id: string
  sub_category_name: string
  sub_cat_attritube: CategoryAttribute[]
}

interface ChildCategoryRecord {
  child_category_id: string
  child_category_name: string
  child_cat_attribute: CategoryAttribute[]
}

export interface ProductConditionRecord {
  pro_condition_id: string
  condition_name: string
}

interface StartPageRecord {
  /** The picture that is shown when the app is first opened. Empty for none. */
  image: string
}

/** An advertisement that fills the width of the page and takes turns with others. */
export interface SlideRecord {
  slider_id: string
  /** URL of the picture. */
  image: string
  title: string
  /** The web page that a tap opens. */
  link: string
}

/** The fields of a request for one page of products. One of the last four names the list. */
export type ProductQuery = {
  page: number
  /** The id of the sort order. */
  filter: string
  category_id?: string
  keyword?: string
  min_price?: string
  max_price?: string
  product_condition?: string
  zipcode?: string
  unit?: 'miles' | 'km'
  radius?: number
  all?: '1'
  dropoff?: '1'
  shipping?: '1'
  local?: '1'
}

declare module '@/core/api/types' {
  interface Contracts {
    [productApi.PRODUCT_LIST]: { fields: ProductQuery & { app_version?: string }; answer: ProductRow[] }
    [productApi.SEARCH_PRODUCT]: { fields: ProductQuery & { device_id?: string }; answer: ProductRow[] }
    [productApi.PRODUCT_CONDITION]: { answer: ProductConditionRecord[] }
    [slidersApi.HOME_SLIDER]: { answer: SlideRecord[] }
    [slidersApi.SLIDER_VIEW_COUNT_INCREASE]: { fields: { slider_id: string } }
    [settingsApi.GET_START_PAGE]: { answer: StartPageRecord }
    /** Sellers ask with "1", the listing form under the misspelt name. */
    [categoriesApi.CATEGORY_LIST]: {
      fields: { without_access_token?: '0' | '1'; wihtout_access_token?: '1' }
      answer: CategoryRecord[]
    }
    [categoriesApi.SUB_CATEGORY_LIST]: {
      fields: { category_id: string; without_access_token?: '1' }
      answer: SubCategoryRecord[]
    }
    [categoriesApi.CHILD_CATEGORY_LIST]: {
      fields: { category_id: string; sub_category_id: string; without_access_token?: '1' }
      answer: ChildCategoryRecord[]
    }
    /** Refused when the user has reached the category's limit of listings, which `data` then tells. */
    [categoriesApi.LIMIT_CATEGORY_LIST]: { fields: { category_id: string }; answer: number }
  }
}
