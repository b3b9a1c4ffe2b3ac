import { useWindowDimensions } from 'react-native'

/** True on the smallest phones, many of which are 360 wide, where a row has to give something up. */
export const useIsNarrow = () => useWindowDimensions().width < 375
