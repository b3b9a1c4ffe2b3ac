import type { Feature } from './feature'
import { accounts } from './features/accounts/feature'
import { boost } from './features/boost/feature'
import { business } from './features/business/feature'
import { chat } from './features/chat/feature'
import { checkout } from './features/checkout/feature'
import { communities } from './features/communities/feature'
import { content } from './features/content/feature'
import { deals } from './features/deals/feature'
import { delivery } from './features/delivery/feature'
import { doorToDoor } from './features/doorToDoor/feature'
import { events } from './features/events/feature'
import { feed } from './features/feed/feature'
import { help } from './features/help/feature'
import { jobs } from './features/jobs/feature'
import { listing } from './features/listing/feature'
import { marketplace } from './features/marketplace/feature'
import { notifications } from './features/notifications/feature'
import { offers } from './features/offers/feature'
import { onDemandDelivery } from './features/onDemandDelivery/feature'
import { orders } from './features/orders/feature'
import { payments } from './features/payments/feature'
import { people } from './features/people/feature'
import { posts } from './features/posts/feature'
import { product } from './features/product/feature'
import { profile } from './features/profile/feature'
import { sharing } from './features/sharing/feature'
import { shell } from './features/shell/feature'
import { shipping } from './features/shipping/feature'
import { stores } from './features/stores/feature'

/** All features, by name. What has to come first is said by the tables and seeds that need it. */
export const features: Feature[] = [
  accounts,
  boost,
  business,
  chat,
  checkout,
  communities,
  content,
  deals,
  delivery,
  doorToDoor,
  events,
  feed,
  help,
  jobs,
  listing,
  marketplace,
  notifications,
  offers,
  onDemandDelivery,
  orders,
  payments,
  people,
  posts,
  product,
  profile,
  sharing,
  shell,
  shipping,
  stores,
]
