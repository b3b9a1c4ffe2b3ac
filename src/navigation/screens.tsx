import type { ComponentType } from 'react'
import { features } from '@/features'
import { LaterPage } from './LaterPage'
import { loadedScreen } from './loadedScreen'
import { tabs } from './tabs'

type AnyScreen = (() => Promise<unknown>) | { later: string }

/** The component of every route. Its code is loaded when it is first shown. */
export const screens: Record<string, ComponentType<never>> = {}

const loaders = new Map<string, () => Promise<unknown>>()

for (const { routes = {} } of features) {
  for (const [name, screen] of Object.entries<AnyScreen>(routes)) {
    if (typeof screen === 'function') {
      const { Screen, load } = loadedScreen(screen as () => Promise<{ default: ComponentType }>)
      loaders.set(name, load)
      screens[name] = Screen
    } else {
      const isTabHome = tabs.some(({ routes: [home] }) => home === name)
      screens[name] = () => <LaterPage title={screen.later} isTabHome={isTabHome} />
    }
  }
}

/** The first tab whose home screen exists. */
export const firstTab = tabs.find(({ routes }) => loaders.has(routes[0]))

export async function loadFirstScreen() {
  if (firstTab) await loaders.get(firstTab.routes[0])?.()
}
