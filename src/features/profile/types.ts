/** A help page as the list of all pages names it. */
export interface HelpTopicRecord {
  help_page_id: string
  page_name: string
  /** "1" while the page is published, "2" while even the list of topics leaves it out. */
  status: string
}

export interface HelpPageRecord {
  help_page_id: string
  page_name: string
  /** HTML. */
  content?: string
}

/** Addresses of a person's pages elsewhere; `social_link` of the user record is the JSON text of them. */
export type SocialPages = Record<
  'fb_page' | 'twitter_page' | 'linkedin_page' | 'yelp_page' | 'google_page' | 'insta_page' | 'toktok_page',
  string
>
