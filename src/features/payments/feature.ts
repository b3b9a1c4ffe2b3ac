import { later, type Feature } from '@/navigation/registry'
import type { Asked } from './awaitScreen'
import type { PaymentMeans } from './types'

interface CardChoice extends Asked {
  alwaysRemember?: boolean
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

export const payments = {
  routes: later('Card Details', 'paymentModeScreen', 'paymentModeScreen2'),
} satisfies Feature
