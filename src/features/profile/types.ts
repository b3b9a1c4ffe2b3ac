/** An entry in the list of help pages. */
export interface HelpTopicRecord {
  help_page_id: string
  page_name: string
  /** "1" if the page is published, "2" if it is hidden from the list. */
  status: string
}

export interface HelpPageRecord {
  help_page_id: string
  page_name: string
  /** HTML. */
  content?: string
}

/** The user's pages on other sites. `social_link` of the user record contains them as JSON. */
export type SocialPages = Record<
  'fb_page' | 'twitter_page' | 'linkedin_page' | 'yelp_page' | 'google_page' | 'insta_page' | 'toktok_page',
  string
>
