import type { Feature } from '@/navigation/registry'

export const sharing = {
  slots: {
    samples: process.env.EXPO_PUBLIC_SAMPLES ? { sharing: () => import('./samples/ShareSamples') } : undefined,
  },
} satisfies Feature
