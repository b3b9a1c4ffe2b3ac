import { later, type Feature, type ParamsOf } from '@/navigation/routes'

const routes = later('Chat', 'chatScreen', 'chatDetailScreen')

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {}
}

export const chat: Feature = { routes }
