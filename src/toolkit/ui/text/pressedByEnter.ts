import { Platform } from 'react-native'

function clickOnEnter({ key, currentTarget }: { key: string; currentTarget: { click: () => void } }) {
  if (key === 'Enter') currentTarget.click()
}

/** For a text with `onPress`. Browsers let the keyboard reach it, but only a click would press it. */
export const pressedByEnter: object = Platform.OS === 'web' ? { onKeyDown: clickOnEnter } : {}
