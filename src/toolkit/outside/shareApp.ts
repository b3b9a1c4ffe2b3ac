import { Platform } from 'react-native'
import { configVicinora } from '@/core/config'
import { shareText } from './openLinks'

export const shareApp = () =>
  shareText(
    `Check out Vicinora app \n${Platform.OS === 'ios' ? configVicinora.appstore_link : configVicinora.android_link}`,
  )
