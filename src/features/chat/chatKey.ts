/** What a conversation is about, and between whom. */
export interface ChatParties {
  productId: string
  /** The product's owner. */
  sellerId: string
  buyerId: string
}

/** The name of a conversation, on the wire `chat_str`: "12-7-31" is about product 12 of user 7, asked about by user 31. */
export const chatKey = ({ productId, sellerId, buyerId }: ChatParties) => `${productId}-${sellerId}-${buyerId}`

/** Null for anything but a key. Keys come from routes and pushes, and become paths in the database. */
export function readChatKey(key: unknown): ChatParties | null {
  const [, productId, sellerId, buyerId] = (typeof key === 'string' && /^(\d+)-(\d+)-(\d+)$/.exec(key)) || []
  return productId && sellerId && buyerId ? { productId, sellerId, buyerId } : null
}

/** Whom a user talks to in a conversation. Null if it isn't theirs, or if they would talk to themselves. */
export function otherParty(key: unknown, userId: string): string | null {
  const { sellerId, buyerId } = readChatKey(key) ?? {}
  const other = userId === sellerId ? buyerId : userId === buyerId ? sellerId : undefined
  return other && other !== userId ? other : null
}
