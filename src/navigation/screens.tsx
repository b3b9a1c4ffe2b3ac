import { lazy, type ComponentType } from 'react'
import { features } from '@/features'
import { LaterPage } from './LaterPage'

/** The component of every route. It loads its code when it is first drawn. */
export const screens: Record<string, ComponentType<never>> = {}

const built = new Set<string>()

for (const { routes } of features) {
  for (const [name, screen] of Object.entries(routes)) {
    if (typeof screen === 'function') {
      built.add(name)
      screens[name] = lazy(screen as () => Promise<{ default: ComponentType }>)
    } else {
      screens[name] = () => <LaterPage title={screen.later} />
    }
  }
}

export const isBuilt = (name: string) => built.has(name)
