import type { Feature } from '@/navigation/routes'
import { searchReducer } from './searchSlice'

export const header: Feature = { routes: {}, slices: { search: searchReducer } }
