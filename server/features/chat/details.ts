/*
 * Tells the app about the product and the other person of one or several conversations. The two
 * lists in the request belong together by position, and each pair is looked up on its own. A
 * product that the asker may not be told of is left out, while the person is still given.
 */
import { productApi } from '@/core/api/endpoints'
import { chatKey } from '@/features/chat/chatKey'
import type { ChatDetailsRecord } from '@/features/chat/types'
import { refuse } from '../../api/answers'
import { signedIn, type SignedInContext } from '../../api/endpoints'
import { commaList, flag, id } from '../../api/fields'
import { canSee } from '../content/canSee'
import { publicUser } from '../people/publicUser'
import { productRecord } from '../product/productRecord'
import { storedProduct } from '../product/products'
import { hasBegun } from './notices'

/** A conversation goes on showing its product, also once that is hidden or deleted. */
function detailsOf(context: SignedInContext, otherId: string, productId: string): ChatDetailsRecord {
  const { db, user } = context
  const product = storedProduct(db, productId)
  // The owner passes at the first test, so the key can take the asker as the buyer. It therefore
  // finds only the asker's own conversation, never one between others.
  const isTold =
    product &&
    (product.user_id === user.user_id ||
      canSee(db, 'product', productId, user.user_id) ||
      hasBegun(context, chatKey({ productId, sellerId: product.user_id, buyerId: user.user_id })))
  return {
    productDetails: isTold ? productRecord(db, product, user.user_id) : undefined,
    userDetails: publicUser(db, otherId),
  }
}

const ids = commaList(id, 1000)

export const detailEndpoints = [
  signedIn(productApi.CHAT_PRODUCT_USER_DETAILS, { user_id: ids, product_id: ids, multiple: flag }, (context) => {
    const { user_id: people, product_id: products, multiple } = context.fields
    const details = people.map((otherId, index) => detailsOf(context, otherId, products[index] ?? ''))
    // An empty list of people has no first entry. Lists of unequal length are refused as a whole,
    // since nobody could say which product belongs to whom.
    if (!details[0] || people.length !== products.length)
      throw refuse('Each conversation needs a person and a product.')
    return multiple ? details : details[0]
  }),
]
