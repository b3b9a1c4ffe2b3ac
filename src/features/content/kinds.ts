/**
 * The server numbers the kinds anew in each list: "2" is an event in the feed and a job among the boosts. So a code is
 * turned into its kind on arrival, and back when it is sent.
 */
interface Codes {
  /** `type` of a row in the feed. A post has none. */
  FeedItemType?: string
  /** `type` of what is shared into communities and premium tabs. */
  SharePostType?: string
  /** What a boost or a promotion is for. */
  BoostType?: string
  /** `post_type` of an upload. */
  UploadPostType?: string
}

interface Kind extends Codes {
  /** The screen that shows one item, and its parameter for the id. Links name the route too: "productDetail/512". */
  route: string
  param: string
  /** What stands before the id in a share link. */
  sharePath: string
}

export const contentKinds = {
  post: {
    route: 'FeedDetailScreen',
    param: 'feed_id',
    sharePath: 'FeedDetailScreen',
    FeedItemType: '',
    SharePostType: '1',
    BoostType: '6',
    UploadPostType: '1',
  },
  event: {
    route: 'eventdetails',
    param: 'event_id',
    sharePath: 'Home/eventShare',
    FeedItemType: '2',
    SharePostType: '2',
    BoostType: '5',
    UploadPostType: '2',
  },
  deal: {
    route: 'DealsDetails',
    param: 'deals_id',
    sharePath: 'DealsDetails',
    FeedItemType: '3',
    SharePostType: '3',
    BoostType: '3',
    UploadPostType: '3',
  },
  product: {
    route: 'productDetail',
    param: 'product_id',
    sharePath: 'productDetail',
    FeedItemType: '1',
    SharePostType: '4',
    BoostType: '1',
    UploadPostType: '4',
  },
  job: {
    route: 'JobDetailScreen',
    param: 'job_id',
    sharePath: 'JobDetailScreen',
    FeedItemType: '11',
    SharePostType: '5',
    BoostType: '2',
  },
  /** A person with their store. */
  profile: {
    route: 'SellerProductsList',
    param: 'sellerId',
    sharePath: 'Home/sellerStoreShare',
    BoostType: '4',
  },
  community: {
    route: 'CommunitiesView',
    param: 'communityId',
    sharePath: 'Home/communityShare',
  },
} as const satisfies Record<string, Kind>

type Table = typeof contentKinds

export type ContentKind = keyof Table

export type CodeList = keyof Codes

/** The kinds that have a code in a list: `KindIn<'BoostType'>` can be boosted. */
export type KindIn<List extends CodeList> = {
  [Name in ContentKind]: List extends keyof Table[Name] ? Name : never
}[ContentKind]

/** The codes of a list: `CodeIn<'SharePostType'>` is "1" to "5". */
export type CodeIn<List extends CodeList> = Extract<Table[ContentKind], Record<List, string>>[List]

export const allKinds = Object.keys(contentKinds) as ContentKind[]

const codesOf = (kind: ContentKind): Kind => contentKinds[kind]

export const codeOf = <List extends CodeList, Name extends KindIn<List>>(list: List, kind: Name) =>
  codesOf(kind)[list] as Extract<Table[Name], Record<List, string>>[List]

/** The kind that a code stands for in a list, if any. */
export function kindOf<List extends CodeList>(list: List, code: string | number | null | undefined) {
  const asked = String(code ?? '')
  return allKinds.find((kind) => codesOf(kind)[list] === asked) as KindIn<List> | undefined
}
