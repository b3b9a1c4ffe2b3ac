import type { Feature } from './feature'
import { accounts } from './features/accounts/feature'
import { boost } from './features/boost/feature'
import { delivery } from './features/delivery/feature'
import { help } from './features/help/feature'
import { marketplace } from './features/marketplace/feature'
import { notifications } from './features/notifications/feature'
import { payments } from './features/payments/feature'
import { product } from './features/product/feature'
import { shell } from './features/shell/feature'

/** All features, by name. What has to come first is said by the tables and seeds that need it. */
export const features: Feature[] = [
  accounts,
  boost,
  delivery,
  help,
  marketplace,
  notifications,
  payments,
  product,
  shell,
]
