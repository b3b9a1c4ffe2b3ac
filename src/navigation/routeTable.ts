import type { ComponentType } from 'react'
import type { AppThunk } from '@/core/store/state'
import type { Feature, Flow } from './registry'

interface ScreenFile {
  default: ComponentType
  /** Of the first tab: asks for its content at the start, before anything is drawn. */
  preload?: AppThunk
}

/** Imports a route's screen. */
export type ScreenSource = () => Promise<ScreenFile>

/** What the features have declared, by the name of the route. */
export const routeTable = {
  sources: new Map<string, ScreenSource>(),
  /** The parameters of which one holds the id of the record shown. */
  ids: new Map<string, readonly string[]>(),
  flows: [] as (Omit<Flow, 'begins' | 'steps'> & {
    steps?: readonly string[]
    begins: { [name: string]: ((params: object) => boolean) | undefined }
  })[],
}

/** Called once, before the first screen is drawn. */
export function addRoutes(features: Feature[]) {
  for (const { routes = {}, ids = {}, flows = [] } of features) {
    routeTable.flows.push(...(flows as typeof routeTable.flows))
    for (const [name, source] of Object.entries(routes)) routeTable.sources.set(name, source as ScreenSource)
    for (const [name, param] of Object.entries(ids)) if (param) routeTable.ids.set(name, [param].flat())
  }
}

/** The id of the record that a screen shows, after its kind if there are several. Undefined if its route names none. */
export function idOf({ name, params = {} }: { name: string; params?: object }): string | undefined {
  const names = routeTable.ids.get(name) ?? []
  const given = Object.entries(params).filter(([param, id]) => names.includes(param) && id !== undefined && id !== null)
  if (!given.length) return undefined
  // Servers send the same id now as a number, now as a text.
  return names.length > 1 ? given.sort().join(' ') : String(given[0]?.[1])
}
