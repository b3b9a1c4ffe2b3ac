/** One variant of a product, such as "M" and "blue". */
export interface ProductVariant {
  varient_id: string
  product_id: string
  price: string
  quantity: string
  fields: { title: string; value: string }[]
}

/** A product in a list. */
export interface ProductRow {
  product_id: string
  user_id: string
  name: string
  price: string
  quantity: string
  product_status: string
  category_id: string
  category_name: string
  sub_category_id: string
  sub_category_name: string
  child_category_id: string
  child_category_name: string
  /** The URL of the first picture or video. */
  image: string
  path_images: string[]
  /** JSON text: the thumbnails of the videos, each `{ video_thumb }`. */
  video_thumb: string
  /** "1" if it can be shipped. */
  shipping: string
  shipping_icon: string
  /** "1" if it can be picked up at a drop-off point. */
  dropoff: string
  /** JSON text: the drop-off points. */
  dropoff_location: string
  vicinora_icon: string
  /** JSON text: `ProductVariant[]`. Empty if there are no variants. */
  variants: string
  /** The same as `variants`. */
  new_variants: string
  /** "new" if there are variants. */
  variants_type: string
  zipcode: string
}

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
  /** Additional steps for listing a product in this category. */
  extra_attibute: { id: string }[]
  /** "1" if a listing costs `listing_price`. */
  paid_listing: string
  listing_price: string
}

export interface SubCategoryRecord {
  sub_category_id: string
  sub_category_name: string
  sub_cat_attritube: CategoryAttribute[]
}

export interface ChildCategoryRecord {
  child_category_id: string
  child_category_name: string
  child_cat_attribute: CategoryAttribute[]
}

export interface ProductConditionRecord {
  pro_condition_id: string
  condition_name: string
}

/** Shown below the search field while the user types. */
export interface SearchSuggestion {
  name: string
}

export interface StartPageRecord {
  /** The picture that is shown when the app is first opened. Empty for none. */
  image: string
}
