import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { ScreenProps } from '@/navigation/routes'
import { TabHub } from '@/toolkit/screens/TabHub'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { MyCode } from './MyCode'
import { Scanner } from './Scanner'
import { useScan } from './useScan'

/** Shows a QR code to others, and reads theirs. */
export default function QRcodeScreen(props: ScreenProps<'QRcodeScreen'>) {
  return useLoginGate() && <Codes {...props} />
}

function Codes({ route: { params }, navigation }: ScreenProps<'QRcodeScreen'>) {
  const scan = useScan((sellerId) => navigation.navigate('SellerProductsList', { sellerId }))
  return (
    <TabHub
      header={() => <HeaderBar title="QR Code" />}
      tabs={[
        { label: 'My Code', page: () => <MyCode {...params} /> },
        { label: 'Scan', page: () => <Scanner scan={scan} /> },
      ]}
    />
  )
}
