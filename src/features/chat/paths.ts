/** Where things lie in the chat database. Lists are children named "0", "1", "2" and so on, without gaps. */
export const paths = {
  /** The keys of a user's conversations, oldest first. */
  buying: (user: string) => `CHATID/${user}/BUYING_IDS`,
  selling: (user: string) => `CHATID/${user}/SELLING_IDS`,
  /** The ids of those whom a user has blocked, and of those who have blocked the user. */
  blocked: (user: string) => `CHATID/${user}/BLOCK_LIST`,
  blockedBy: (user: string) => `CHATID/${user}/BLOCKED_BY_LIST`,

  messages: (key: string) => `CHATROOMS/${key}/MESSAGES`,
  message: (key: string, number: number) => `CHATROOMS/${key}/MESSAGES/${number}`,
  /** How many messages the user hasn't seen. The sender raises it, and the user zeroes it. */
  unread: (key: string, user: string) => `CHATROOMS/${key}/NEW_MESSAGES_${user}`,
  /** "ONLINE" while the user is looking at the conversation. Everybody writes only their own. */
  presence: (key: string, user: string) => `CHATROOMS/${key}/${user}`,
  /** "1" hides the conversation from the user's lists. */
  hidden: (key: string, user: string) => `CHATROOMS/${key}/DISABLED_FOR_${user}`,
  archived: (key: string, user: string) => `CHATROOMS/${key}/ARCHIVED_FOR_${user}`,
}
