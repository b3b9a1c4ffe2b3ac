import { later, type Feature, type ParamsOf } from '@/navigation/registry'

const routes = later('Boosts and premium', 'GoPremium', 'Boost', 'CustomTabForm')

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {}
}

export const boost = { routes } satisfies Feature
