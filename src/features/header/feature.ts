import type { Feature } from '@/navigation/routes'
import { searchReducer } from './searchSlice'

export const header = {
  slices: { search: searchReducer },
  slots: {
    samples: process.env.EXPO_PUBLIC_SAMPLES ? () => import('./parts/HeaderSamples') : undefined,
  },
} satisfies Feature
