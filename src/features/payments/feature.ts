import type { Feature } from '@/navigation/registry'
import type { Asked } from './awaitScreen'
import { cardReducer } from './cards/cardSlice'
import type { PaymentMeans } from './types'

interface CardChoice extends Asked {
  /** As in `CardForm`. */
  remember?: boolean
}

declare module '@/navigation/routes' {
  interface RouteParams {
    paymentModeScreen: CardChoice | undefined
    /** The same screen with Apple Pay, whose sheet shows this name and amount. */
    paymentModeScreen2: (CardChoice & { name: string; payAmount: string }) | undefined
  }
}

declare module './awaitScreen' {
  interface ScreenAnswers {
    paymentModeScreen: PaymentMeans
    paymentModeScreen2: PaymentMeans
  }
}

const paymentMode = () => import('./screens/PaymentMode')

export const payments = {
  routes: { paymentModeScreen: paymentMode, paymentModeScreen2: paymentMode },
  slices: { card: cardReducer },
  slots: {
    samples: process.env.EXPO_PUBLIC_SAMPLES ? { payments: () => import('./samples/PaymentSamples') } : undefined,
  },
} satisfies Feature
