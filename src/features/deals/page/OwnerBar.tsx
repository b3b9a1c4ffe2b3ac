import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { LabelValue } from '@/toolkit/ui/layout/LabelValue'
import { BottomSheet } from '@/toolkit/ui/overlays/BottomSheet'
import type { DealDetails } from '../types'

/** What the owner does with a deal: see how it is doing, and change it. */
export function OwnerBar({ deal: { deals_id, views } }: { deal: DealDetails }) {
  const navigation = useNavigation()
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <BottomBar>
        <AppButton fill kind="secondary" label="Insights" onPress={() => setOpen(true)} />
        <AppButton fill label="Edit" onPress={() => navigation.navigate('CreateDeals', { deals_id })} />
      </BottomBar>
      <BottomSheet title="Analytics" hasCross visible={isOpen} onClose={() => setOpen(false)} height={170}>
        <LabelValue label="Viewed" value={views} look="bold" />
      </BottomSheet>
    </>
  )
}
