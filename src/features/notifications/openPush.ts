import { RootNavigation } from '@/navigation/RootNavigation'
import { deviceType } from '@/platform/device'
import type { PushMessage } from '@/platform/push'
import { routePush } from './routePush'

/** What a tap on a push does, wherever it is shown. */
export const openPush = ({ data }: PushMessage) => routePush(data, deviceType, RootNavigation)
