import { client } from './client'

/**
 * Who asks, where `user_id` is somebody else. An existing server may take an access token for theirs, and end the sender's login:
 * it goes by a name that only the local back-end reads.
 */
export const senderApart = () => ({ access_token: undefined, sender_token: client.currentUser()?.access_token })

/** The fields of such a request. */
export type SenderApart = {
  access_token?: undefined
  sender_token?: string
}
