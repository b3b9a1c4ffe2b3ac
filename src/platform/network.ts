import NetInfo, { type NetInfoState } from '@react-native-community/netinfo'
import { Platform } from 'react-native'

// On an iPhone, the library would ask a public server every minute whether the internet is there.
NetInfo.configure({ reachabilityShouldRun: () => false })

/** Android knows of no network until it has looked, and knows not every kind: what isn't surely offline is tried. */
const isOnline = ({ type }: NetInfoState) => type !== 'none'

export const network = {
  /** An iPhone ends all connections of an app that is away. It finds out as it sends the next request, and repeats no POST. */
  isLostWhileAway: Platform.OS === 'ios',

  isOnline: async () => isOnline(await NetInfo.fetch()),

  /** Calls the listener whenever the connection returns. Call the returned function to unsubscribe. */
  onOnline(listener: () => void): () => void {
    // The first event only tells how things stand.
    let wasOnline = true
    return NetInfo.addEventListener((state) => {
      const hasReturned = isOnline(state) && !wasOnline
      wasOnline = isOnline(state)
      if (hasReturned) listener()
    })
  },
}
