import { useState } from 'react'
import { useUser } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { Group } from '@/toolkit/samples/Group'
import { useDetail } from '@/toolkit/screens/useDetail'
import { useRequest } from '@/toolkit/screens/useRequest'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Chip } from '@/toolkit/ui/choices/Chip'
import { Switch } from '@/toolkit/ui/choices/Switch'
import { Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'
import { readHours } from '../businessHours'
import { FollowButton } from '../FollowButton'
import { PersonName } from '../PersonName'
import { PersonRow } from '../PersonRow'
import { readPerson } from '../readPerson'
import { getFollowerList, getFollowingList } from '../requests'
import { readSocialLink } from '../rules/socialLinks'
import { SellerCard } from '../SellerCard'
import { sellerProfiles } from '../sellerProfiles'
import { SocialLinksForm } from '../SocialLinksForm'
import { SocialLogos } from '../SocialLogos'
import type { FollowRecord, Seller } from '../types'
import { useOpenStore } from '../useOpenStore'
import { WeekHours } from '../WeekHours'

/** Neighbours of the demo data. */
const theo = '101'
const amara = '102'

export default function PeopleSamples() {
  const seller = useDetail(sellerProfiles, theo).data
  return (
    <>
      <Badges />
      <Cards seller={seller} />
      <Rows seller={seller} />
      <StoreHours />
      <SocialLinks />
      <LoginGates />
    </>
  )
}

const Badges = () => (
  <Group title="PersonName, UserBadges">
    <Row wrap gap={16}>
      <PersonName person={{ first_name: 'Ingrid', isVerified: true, isPremium: false }} />
      <PersonName person={{ first_name: 'Nadia', isVerified: false, isPremium: true }} />
      <PersonName person={{ first_name: 'Oliver', isVerified: true, isPremium: true }} premium="pill" />
    </Row>
  </Group>
)

const pages = ['product', 'deal', 'event', 'job', 'offer', 'order'] as const

const slots = [
  { openTime: '09:00 AM', closeTime: '12:30 PM' },
  { openTime: '01:30 PM', closeTime: '06:00 PM' },
]
const business = {
  address: '14 Oak Road',
  city_name: 'Maplewood',
  state_name: 'NJ',
  website_link: 'stoneware.example',
  phone_no: '973-555-0142',
  time: JSON.stringify([
    { day: 'Sunday', isOpen: false, is24Hour: false, time: [] },
    { day: 'Monday', isOpen: true, is24Hour: true, time: [] },
    ...['Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'].map((day) => ({ day, isOpen: true, time: slots })),
  ]),
}

function Cards({ seller }: { seller: Seller | null }) {
  const [page, setPage] = useState<(typeof pages)[number]>('product')
  const [isBuyer, setBuyer] = useState(false)
  return (
    <Group title="SellerCard, openInquiry">
      <Row wrap gap={8}>
        {pages.map((name) => (
          <Chip key={name} label={`${name} page`} chosen={name === page} onPress={() => setPage(name)} />
        ))}
      </Row>
      <Switch label="Shows the buyer" value={isBuyer} onChange={setBuyer} />
      <SellerCard page={page} seller={seller && { ...seller, ...business }} itemId="1001" isBuyer={isBuyer} />
    </Group>
  )
}

/** The server's lists call the name so. */
const named = ({ username, ...row }: FollowRecord) => ({ ...row, first_name: username })

function Rows({ seller }: { seller: Seller | null }) {
  const user = useUser()
  const openStore = useOpenStore()
  const followers = useRequest(() => getFollowerList({ seller_id: amara }), user && 'followers').data?.map(named)
  const followed = useRequest(() => getFollowingList(), user && 'following').data?.map(named)
  return (
    <Group title="PersonRow, FollowButton, useFollow">
      {seller && (
        <PersonRow
          person={seller}
          subtitle={`${seller.followers} Followers`}
          right={<FollowButton person={seller} />}
        />
      )}
      {followers?.map((row) => (
        <PersonRow
          key={row.user_id}
          person={readPerson(row)}
          subtitle="Follows Amara"
          right={<FollowButton person={{ ...row, isFollowed: Number(row.follow) === 1 }} />}
          onPress={() => openStore(row.user_id)}
        />
      ))}
      {followed?.slice(0, 2).map((row) => (
        <PersonRow
          key={row.user_id}
          person={readPerson(row)}
          right={<FollowButton person={{ ...row, isFollowed: true }} whenFollowed="Unfollow" />}
        />
      ))}
      {user && <PersonRow person={readPerson(user)} subtitle={`You follow ${user.following ?? 0}`} />}
    </Group>
  )
}

const week = readHours(business.time)
const olderHours = readHours(JSON.stringify([{ time: 'Weekdays 9 to 5' }, { time: 'Saturdays by appointment' }]))

const StoreHours = () => (
  <>
    <Group title="WeekHours of a store">{week && <WeekHours hours={week} whenClosed="CLOSED" />}</Group>
    <Group title="WeekHours, without days">{olderHours && <WeekHours hours={olderHours} />}</Group>
  </>
)

function SocialLinks() {
  const [links, setLinks] = useState(readSocialLink('{"fb_page":"www.facebook.com","insta_page":"www.instagram.com"}'))
  const [isOpen, setOpen] = useState(false)
  const save = (typed: typeof links) => {
    setLinks(typed)
    return { ok: true }
  }
  return (
    <Group title="SocialLogos, SocialLinksForm">
      <SocialLogos links={links} />
      <SocialLogos isOwn links={links} />
      <AppButton kind="secondary" label="Edit links" onPress={() => setOpen(true)} />
      <SocialLinksForm
        visible={isOpen}
        links={links}
        submitLabel="Submit"
        onSave={save}
        onClose={() => setOpen(false)}
      />
    </Group>
  )
}

type Where = Parameters<typeof useLoginGate>[0]

const Gated = ({ where }: { where: Where }) => {
  const user = useLoginGate(where)
  return user && <Text>{`Let in: ${user.first_name}`}</Text>
}

/** Puts this very page behind a gate. */
function LoginGates() {
  const [where, setWhere] = useState<Where>()
  return (
    <Group title="useLoginGate">
      <Row gap={12}>
        <AppButton fill kind="secondary" label="Login instead" onPress={() => setWhere('instead')} />
        <AppButton fill kind="secondary" label="Login above" onPress={() => setWhere('above')} />
      </Row>
      {where && <Gated where={where} />}
    </Group>
  )
}
