import type { productApi } from '@/core/api/endpoints'

/** Shown below the search field while the user types. */
export interface SearchSuggestion {
  name: string
}

declare module '@/core/api/types' {
  interface Contracts {
    [productApi.PRODUCT_SEARCH_AUTOCOMPLETE]: { fields: { keyword: string }; answer: SearchSuggestion[] }
  }
}
