import { useWindowDimensions } from 'react-native'

/** True on the smallest phones, where a row has to give something up. */
export const useIsNarrow = () => useWindowDimensions().width < 360
