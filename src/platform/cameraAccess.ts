import { Camera } from 'expo-camera'
import { PermissionsAndroid, Platform, type Rationale } from 'react-native'

/** Somebody who has said no is asked again on the next try (`denied`), or only the system's settings help (`blocked`). */
export type CameraAccess = 'granted' | 'denied' | 'blocked'

/** Asks for the camera. Android shows the reason before it asks again somebody who has said no. */
export async function askForCamera(reason: Rationale): Promise<CameraAccess> {
  if (Platform.OS === 'android') {
    const answer = await PermissionsAndroid.request('android.permission.CAMERA', reason)
    return answer === 'never_ask_again' ? 'blocked' : answer
  }
  const { granted, canAskAgain } = await Camera.requestCameraPermissionsAsync()
  return granted ? 'granted' : canAskAgain ? 'denied' : 'blocked'
}
