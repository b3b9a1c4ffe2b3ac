import { CameraView } from 'expo-camera'
import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet } from 'react-native'
import { askForCamera } from './cameraAccess'
import type { CameraProblem, CodeCameraProps } from './codeCameraProps'

const reason = {
  title: 'Permission to use camera',
  message: 'We need your permission to use your camera',
  buttonPositive: 'Ok',
  buttonNegative: 'Cancel',
}

/** Phones read codes by themselves. Browsers load a reader first. */
export const loadReader = async () => undefined

/** The camera's picture, in which it reads QR codes. It fills its parent, and the camera runs while this is mounted. */
export function CodeCamera({ onRead, onProblem }: CodeCameraProps) {
  const [isAllowed, setAllowed] = useState(false)
  const tellProblem = useEffectEvent(onProblem)

  useEffect(() => {
    let isGone = false
    const answered = (answer: CameraProblem | 'granted') => {
      if (isGone) return
      if (answer === 'granted') setAllowed(true)
      else tellProblem(answer)
    }
    askForCamera(reason).then(answered, () => answered('failed'))
    return () => void (isGone = true)
  }, [])

  return (
    isAllowed && (
      <CameraView
        style={StyleSheet.absoluteFill}
        barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
        // On Android, `data` is a shortened text for people: that of a phone number's code is the digits alone.
        onBarcodeScanned={({ data, raw = data }) => onRead(raw)}
        onMountError={() => onProblem('failed')}
      />
    )
  )
}
