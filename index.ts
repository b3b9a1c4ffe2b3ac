import { registerRootComponent } from 'expo'
import { App } from '@/App'

// A release writes no log: it could hold what people type.
if (!__DEV__) for (const level of ['log', 'info', 'warn', 'error', 'debug'] as const) console[level] = () => {}

registerRootComponent(App)
