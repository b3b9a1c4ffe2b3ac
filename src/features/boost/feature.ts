import type { Asked } from '@/features/payments/awaitScreen'
import type { PaymentMeans } from '@/features/payments/types'
import { later, type Feature } from '@/navigation/registry'
import type { BoostParams, ExtraParams } from './types'

declare module '@/navigation/routes' {
  interface RouteParams {
    Boost: (BoostParams | ExtraParams) & Asked
    CustomTabForm: undefined
    GoPremium: undefined
  }
}

declare module '@/features/payments/awaitScreen' {
  interface ScreenAnswers {
    Boost: PaymentMeans
  }
}

export const boost = {
  routes: { GoPremium: () => import('./premium/GoPremium'), ...later('Boost', 'Boost', 'CustomTabForm') },
} satisfies Feature
