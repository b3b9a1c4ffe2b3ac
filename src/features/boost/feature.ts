import { later, type Feature, type ParamsOf } from '@/navigation/registry'

const routes = later('Boosts and premium', 'paymentModeScreen2', 'GoPremium', 'Boost', 'CustomTabForm')

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {}
}

export const boost = { routes } satisfies Feature
