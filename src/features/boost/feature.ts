import type { Asked } from '@/features/payments/awaitScreen'
import type { PaymentMeans } from '@/features/payments/types'
import type { Feature } from '@/navigation/registry'
import { premiumPlanReducer } from './premiumPlan'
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
  routes: {
    Boost: () => import('./paying/Boost'),
    CustomTabForm: () => import('./tab/CustomTabForm'),
    GoPremium: () => import('./premium/GoPremium'),
  },
  ids: { Boost: ['question', 'isFrom', 'data'] },
  slices: { premiumPlan: premiumPlanReducer },
  slots: {
    samples: process.env.EXPO_PUBLIC_SAMPLES ? { boost: () => import('./samples/BoostSamples') } : undefined,
  },
} satisfies Feature
