import type { Asked } from '@/features/payments/awaitScreen'
import type { PaymentMeans } from '@/features/payments/types'
import { later, type Feature, type ParamsOf } from '@/navigation/registry'
import type { BoostParams, ExtraParams } from './types'

const routes = later('Boosts and premium', 'GoPremium')

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {
    Boost: (BoostParams | ExtraParams) & Asked
    CustomTabForm: undefined
  }
}

declare module '@/features/payments/awaitScreen' {
  interface ScreenAnswers {
    Boost: PaymentMeans
  }
}

export const boost = { routes: { ...routes, ...later('Boost', 'Boost', 'CustomTabForm') } } satisfies Feature
