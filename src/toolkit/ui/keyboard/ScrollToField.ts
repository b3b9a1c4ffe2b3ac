import { createContext } from 'react'
import type { View } from 'react-native'

/** How a field on a phone asks the page around it to show it. */
export const ScrollToField = createContext<(field: View) => void>(() => {})
