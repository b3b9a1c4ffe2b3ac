import { Platform } from 'react-native'
import { configVicinora } from '@/core/config'
import { shareText } from './openLinks'

/** Where this kind of phone gets the app. */
export const downloadLink = Platform.OS === 'ios' ? configVicinora.appstore_link : configVicinora.android_link

export const shareApp = () => shareText(`Check out Vicinora app \n${downloadLink}`)
