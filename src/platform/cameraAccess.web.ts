import type { Rationale } from 'react-native'
import type { CameraAccess } from './cameraAccess'

/** The browser asks by itself once the camera starts. */
export const askForCamera = async (_reason: Rationale): Promise<CameraAccess> => 'granted'
