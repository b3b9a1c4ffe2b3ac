import type { Feature } from '@/navigation/registry'
import { searchReducer } from './searchSlice'

export const header = {
  slices: { search: searchReducer },
  slots: {
    samples: process.env.EXPO_PUBLIC_SAMPLES ? { header: () => import('./parts/HeaderSamples') } : undefined,
  },
} satisfies Feature
