import type { Feature } from '@/navigation/registry'
import { contentKinds } from './kinds'
import { parseAppLink } from './parseAppLink'

export const content = {
  slots: {
    linkedScreen(path) {
      const item = parseAppLink(path)
      if (!item) return null
      const { route, param } = contentKinds[item.kind]
      return { name: route, params: { [param]: item.id } }
    },
    samples: process.env.EXPO_PUBLIC_SAMPLES ? { content: () => import('./samples/CommentSamples') } : undefined,
  },
} satisfies Feature
