import { loadedLater } from '@/toolkit/screens/loadedLater'
import { AppButton } from '../buttons/AppButton'
import { Column } from '../layout/Box'

const Drawing = loadedLater(
  () => import('react-native-qrcode-svg'),
  (retry) => retry && <AppButton kind="secondary" label="Retry" onPress={retry} />,
)

interface Props {
  value: string
  size: number
}

export const QrCode = ({ value, size }: Props) => (
  <Column role="img" aria-label="QR code" align="center" justify="center" style={{ width: size, height: size }}>
    <Drawing value={value} size={size} />
  </Column>
)
