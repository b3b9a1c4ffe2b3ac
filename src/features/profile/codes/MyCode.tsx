import type { ReactNode } from 'react'
import { ScrollView } from 'react-native'
import { services } from '@/core/config'
import type { DetailRecords } from '@/core/store/detailRecords'
import { useUser } from '@/core/store/hooks'
import { communityDetails } from '@/features/communities/communityDetails'
import { contentKinds } from '@/features/content/kinds'
import { eventDetails } from '@/features/events/eventDetails'
import { sellerProfiles } from '@/features/people/sellerProfiles'
import type { RouteParams } from '@/navigation/routes'
import { LoadedPage } from '@/toolkit/screens/LoadedPage'
import { useDetail } from '@/toolkit/screens/useDetail'
import { CodeCard } from './CodeCard'

interface Props<Thing extends object, Whole extends Thing> {
  details: DetailRecords<Thing, Whole>
  id: string
  children: (record: Whole) => ReactNode
}

function CodeOf<Thing extends object, Whole extends Thing>({ details, id, children }: Props<Thing, Whole>) {
  return <LoadedPage request={useDetail(details, id)}>{children}</LoadedPage>
}

const forVisitors = 'Scan to access events, performers, hosts, updates, and exclusive deals!'
const forFollowers = 'Scan this QR code using the mobile camera to follow me at Vicinora app.'
const forMembers = 'Scan and Join free. Share Learn from communities, marketplace, feeds, events, pages.'

/** What a person's code says in every version of the app, whatever link the server gives them. */
function personLink(userId: string, storeLink: string | undefined) {
  const [site] = /^https?:\/\/[^/]+/.exec(services.vicinora_main_url) ?? []
  return site ? `${site}/${contentKinds.profile.sharePath}/${userId}` : storeLink
}

/** The code of the community, event or person that the route names, or else of the user. */
export function MyCode({ communityId, event_id, userId, screenName }: NonNullable<RouteParams['QRcodeScreen']>) {
  const user = useUser()
  if (communityId) {
    return (
      <CodeOf details={communityDetails} id={communityId}>
        {({ name, link }) => <CodeCard title={name} subtitle="Vicinora community" caption={forMembers} link={link} />}
      </CodeOf>
    )
  }
  if (event_id) {
    return (
      <CodeOf details={eventDetails} id={event_id}>
        {({ event_name, hosts: [host], sharable_link }) => (
          <CodeCard
            title={event_name}
            subtitle={host?.first_name ? `By ${host.first_name}` : ''}
            caption={forVisitors}
            link={sharable_link}
          />
        )}
      </CodeOf>
    )
  }
  if (userId) {
    const isStore = screenName === 'AddBuissness'
    return (
      <CodeOf details={sellerProfiles} id={userId}>
        {({ first_name, store, store_link }) => (
          <CodeCard
            title={(isStore && store[0]?.shop_name) || first_name}
            subtitle="Vicinora connect"
            caption={isStore ? forVisitors : forFollowers}
            link={personLink(userId, store_link)}
          />
        )}
      </CodeOf>
    )
  }
  return (
    user && (
      <ScrollView contentContainerStyle={{ flexGrow: 1 }}>
        <CodeCard
          title={user.first_name}
          subtitle="Vicinora connect"
          caption={forFollowers}
          link={personLink(user.user_id, user.store_link)}
        />
      </ScrollView>
    )
  )
}
