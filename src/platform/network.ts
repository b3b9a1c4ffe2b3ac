import NetInfo from '@react-native-community/netinfo'

export const network = {
  /** Whether the phone has a connection. An unknown state counts as offline. */
  isOnline: async () => (await NetInfo.fetch()).isConnected === true,
}
