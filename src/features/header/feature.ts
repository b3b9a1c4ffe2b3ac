import type { Feature } from '@/navigation/routes'
import { searchReducer } from './searchSlice'

export const header = {
  slices: { search: searchReducer },
  slots: {
    samples: __DEV__ ? () => import('./parts/HeaderSamples') : undefined,
  },
} satisfies Feature
