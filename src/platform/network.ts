import NetInfo from '@react-native-community/netinfo'

export const network = {
  /** Whether the phone says it is connected; a state it can't tell counts as offline. */
  isOnline: async () => (await NetInfo.fetch()).isConnected === true,
}
