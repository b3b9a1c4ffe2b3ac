import NetInfo from '@react-native-community/netinfo'

export const network = {
  /** Whether the phone has a connection. An unknown state counts as offline. */
  isOnline: async () => (await NetInfo.fetch()).isConnected === true,

  /** Calls the listener whenever the connection returns. Call the returned function to unsubscribe. */
  onOnline(listener: () => void): () => void {
    // The first event only tells how things stand.
    let wasOnline = true
    return NetInfo.addEventListener(({ isConnected }) => {
      const hasReturned = isConnected === true && !wasOnline
      wasOnline = isConnected === true
      if (hasReturned) listener()
    })
  },
}
