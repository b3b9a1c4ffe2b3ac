import { createContext } from 'react'
import type { ViewInstance } from 'react-native'

/** For fields that no page scrolls, such as those of a sheet above one. */
export const stayPut = () => {}

/** How a field on a phone asks the page around it to show it. */
export const ScrollToField = createContext<(field: ViewInstance) => void>(stayPut)
