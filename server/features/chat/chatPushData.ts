/** What the app reads to open a conversation: a chat push names it inside its type. */
export const chatPushData = (chat_str: string) => ({
  type: JSON.stringify({ type: 'CHAT', chat_str }) as `{${string}}`,
})
