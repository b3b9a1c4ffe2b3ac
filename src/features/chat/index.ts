export { setCurrentChatStr } from './chatSlice'
export { sendDirectMessage } from './sendDirectMessage'
