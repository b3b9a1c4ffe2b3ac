import { lazy, type ComponentType } from 'react'
import { features } from '@/features'
import { LaterPage } from './LaterPage'
import { tabs } from './tabs'

/** The component of every route. It loads its code when it is first drawn. */
export const screens: Record<string, ComponentType<never>> = {}

const loaders = new Map<string, () => Promise<unknown>>()

for (const { routes } of features) {
  for (const [name, screen] of Object.entries(routes)) {
    if (typeof screen === 'function') {
      loaders.set(name, screen)
      screens[name] = lazy(screen as () => Promise<{ default: ComponentType }>)
    } else {
      const isTabHome = tabs.some(({ routes: [home] }) => home === name)
      screens[name] = () => <LaterPage title={screen.later} isTabHome={isTabHome} />
    }
  }
}

/** The tab that shows first is one whose home is built. The code of that screen comes while the rest is being set up. */
export const firstTab = tabs.find(({ routes }) => loaders.has(routes[0]))
if (firstTab) void loaders.get(firstTab.routes[0])?.()
