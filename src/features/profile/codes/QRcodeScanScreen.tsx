import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { ScreenProps } from '@/navigation/routes'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { Scanner } from './Scanner'
import { useScan } from './useScan'

/** The scanner alone. After following somebody, it leads to one's own profile. */
export default function QRcodeScanScreen(props: ScreenProps<'QRcodeScanScreen'>) {
  return useLoginGate() && <Scan {...props} />
}

function Scan({ navigation }: ScreenProps<'QRcodeScanScreen'>) {
  const scan = useScan(() => navigation.navigate('profile'))
  return (
    <Column fill ground="surface">
      <HeaderBar title="QR Code Scan" />
      <Scanner scan={scan} />
    </Column>
  )
}
