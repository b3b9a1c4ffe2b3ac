import { accounts } from './features/accounts/feature'
import { boost } from './features/boost/feature'
import { business } from './features/business/feature'
import { chat } from './features/chat/feature'
import { checkout } from './features/checkout/feature'
import { communities } from './features/communities/feature'
import { content } from './features/content/feature'
import { deals } from './features/deals/feature'
import { doorToDoor } from './features/doorToDoor/feature'
import { events } from './features/events/feature'
import { feed } from './features/feed/feature'
import { header } from './features/header/feature'
import { help } from './features/help/feature'
import { jobs } from './features/jobs/feature'
import { listing } from './features/listing/feature'
import { marketplace } from './features/marketplace/feature'
import { messages } from './features/messages/feature'
import { offers } from './features/offers/feature'
import { onDemandDelivery } from './features/onDemandDelivery/feature'
import { orders } from './features/orders/feature'
import { payments } from './features/payments/feature'
import { people } from './features/people/feature'
import { posts } from './features/posts/feature'
import { product } from './features/product/feature'
import { profile } from './features/profile/feature'
import { purchase } from './features/purchase/feature'
import { sharing } from './features/sharing/feature'
import { shipping } from './features/shipping/feature'
import { stores } from './features/stores/feature'
import { complete, type Feature } from './navigation/registry'

export const listed = [
  accounts,
  boost,
  business,
  chat,
  checkout,
  communities,
  content,
  deals,
  doorToDoor,
  events,
  feed,
  header,
  help,
  jobs,
  listing,
  marketplace,
  messages,
  offers,
  onDemandDelivery,
  orders,
  payments,
  people,
  posts,
  product,
  profile,
  purchase,
  sharing,
  shipping,
  stores,
] as const

/** All features. Each brings its own routes and slices. */
export const features: Feature[] = complete(listed)
