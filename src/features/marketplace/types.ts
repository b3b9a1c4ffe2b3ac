/** One choice of a product in several versions, such as "M" and "blue". */
export interface ProductVariant {
  varient_id: string
  product_id: string
  price: string
  quantity: string
  fields: { title: string; value: string }[]
}

/** A product as the grids show it. Lists inside it are JSON text. */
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
  /** Address of the first picture or video. */
  image: string
  path_images: string[]
  /** JSON text: the thumbnails of the videos, each `{ video_thumb }`. */
  video_thumb: string
  /** "1" when it is sent by mail. */
  shipping: string
  shipping_icon: string
  /** "1" when it can be picked up at drop-off points. */
  dropoff: string
  /** JSON text: the drop-off points. */
  dropoff_location: string
  vicinora_icon: string
  /** JSON text of `ProductVariant[]`, empty without variants. */
  variants: string
  new_variants: string
  /** "new" when there are variants. */
  variants_type: string
  zipcode: string
}

/** A question that a listing of a category answers, such as its size. */
export interface CategoryAttribute {
  filter_id: string
  name: string
  type: 'dropdown' | 'range'
  /** "dropdown": JSON text of the options, each `{ value_id, value }`; "range": "1;20". */
  value: string
}

export interface CategoryRecord {
  category_id: string
  name: string
  image: string
  /** "4" on the entry that stands for everything locally made. */
  filter: string
  cat_attibute: CategoryAttribute[]
  /** Steps of a listing that this category switches on. */
  extra_attibute: { id: string }[]
  /** "1" when a listing costs `listing_price`. */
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

/** What the search box offers while one types. */
export interface SearchSuggestion {
  name: string
}

/** The picture that greets people at their first start; empty for none. */
export interface StartPageRecord {
  image: string
}
