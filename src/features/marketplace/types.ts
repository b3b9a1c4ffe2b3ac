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
