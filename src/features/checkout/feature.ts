import { later, type Feature, type ParamsOf } from '@/navigation/registry'

const routes = later('Checkout', 'PaymentStatus', 'confirmOrderScreen', 'confirmPurchaseScreen')

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {}
}

export const checkout = { routes } satisfies Feature
