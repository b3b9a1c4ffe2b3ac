import type { Feature } from '@/navigation/registry'

export const sharing = { slots: {} } satisfies Feature
