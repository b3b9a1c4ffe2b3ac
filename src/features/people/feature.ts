import type { Feature } from '@/navigation/registry'

export const people = {
  slots: {
    samples: process.env.EXPO_PUBLIC_SAMPLES ? { people: () => import('./samples/PeopleSamples') } : undefined,
  },
} satisfies Feature
