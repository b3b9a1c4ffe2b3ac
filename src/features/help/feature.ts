import type { Feature } from '@/navigation/registry'
import { helpReducer } from './helpSlice'

declare module '@/navigation/routes' {
  interface RouteParams {
    Help: undefined
    HelpWebView: { help_page_id: string }
  }
}

export const help = {
  routes: {
    Help: () => import('./screens/Help'),
    HelpWebView: () => import('./screens/HelpWebView'),
  },
  ids: { HelpWebView: 'help_page_id' },
  slices: { help: helpReducer },
} satisfies Feature
