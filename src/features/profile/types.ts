/** The user's pages on other sites. `social_link` of the user record contains them as JSON. */
export type SocialPages = Record<
  'fb_page' | 'twitter_page' | 'linkedin_page' | 'yelp_page' | 'google_page' | 'insta_page' | 'toktok_page',
  string
>
