import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { isPremium } from '@/core/session/rules'
import { useUser } from '@/core/store/hooks'
import { useSampleListings } from '@/features/content/useSampleListings'
import type { PaymentMeans } from '@/features/payments/types'
import { Group } from '@/toolkit/samples/Group'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { ListRow } from '@/toolkit/ui/layout/ListRow'
import { Text } from '@/toolkit/ui/text/Text'
import { BoostButtons } from '../BoostButtons'
import { GoPremiumModal } from '../GoPremiumModal'
import { payForExtra } from '../payForExtra'
import { useBoost } from '../useBoost'

export default function BoostSamples() {
  return (
    <>
      <OwnItems />
      <Group title="payForExtra">
        <Fee
          label="Pay for a category"
          extra={{ kind: 'category', name: 'Cars', price: 4.99, title: 'Red estate car', path: ['Vehicles', 'Cars'] }}
        />
        <Fee label="Pay for a share" extra={{ kind: 'community', name: 'Saturday Market', price: 3 }} />
      </Group>
      <PremiumTab />
    </>
  )
}

function PremiumTab() {
  const navigation = useNavigation()
  const isMember = isPremium(useUser())
  const [isOffered, setOffered] = useState(false)
  const open = () => (isMember ? navigation.navigate('CustomTabForm') : setOffered(true))
  return (
    <Group title="CustomTabForm, GoPremiumModal">
      <AppButton kind="secondary" label="Premium Tab" onPress={open} />
      <GoPremiumModal visible={isOffered} onClose={() => setOffered(false)} />
    </Group>
  )
}

function OwnItems() {
  const user = useUser()
  const listings = [...useSampleListings()].sort((one, other) => one.label.localeCompare(other.label))
  const ofListings = useBoost('product')
  const ofProfile = useBoost('profile')
  const profile = user && { id: user.user_id, title: user.first_name, media: { uri: user.profile ?? '', video: false } }

  return (
    <Group title="useBoost, BoostButtons">
      {!user && <Text color="secondary">Sign in to boost your listings.</Text>}
      {profile && <ListRow title="Your profile" right={<BoostButtons boosting={ofProfile} item={profile} />} />}
      {listings.map(({ label: title, value: id }) => (
        <ListRow key={id} title={title} right={<BoostButtons boosting={ofListings} item={{ id, title }} />} />
      ))}
      {ofProfile.dialogs}
      {ofListings.dialogs}
    </Group>
  )
}

const inWords = (means: PaymentMeans | undefined) =>
  !means ? 'nothing chosen' : means.kind === 'applePay' ? 'Apple Pay' : `${means.kind} card ${means.card.last4}`

function Fee({ label, extra }: { label: string; extra: Parameters<typeof payForExtra>[0] }) {
  const [answer, setAnswer] = useState('not asked')
  const ask = async () => {
    setAnswer('waiting')
    setAnswer(inWords(await payForExtra(extra)))
  }
  return (
    <>
      <AppButton kind="secondary" label={label} onPress={ask} />
      <Text>{`${extra.name}: ${answer}`}</Text>
    </>
  )
}
